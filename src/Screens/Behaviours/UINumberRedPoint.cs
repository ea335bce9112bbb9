namespace Skirmish.Screens;

/// <summary>A badge with a number. Hidden if the number is 0.</summary>
public sealed class UINumberRedPoint : Component
{
    private const float MinInterval = 0.001f;

    public SceneNode Node;
    [Optional] public Label? TxtNumber;
    public IntCallback? Callback;

    /// <summary>Seconds between two updates. 0: only updates when it is enabled.</summary>
    public float Itvl;
    public int MaxNumber = 99;

    public void Refresh()
    {
        var count = Count();
        Node.SetActive(count > 0);
        UIUtility.SetText(TxtNumber, $"{Math.Min(count, MaxNumber)}");
    }

    protected override void OnEnable()
    {
        Refresh();
        if (Itvl > MinInterval)
            Delay(Refresh, Itvl, Itvl);
    }

    protected override void OnDisable() => CancelDelay(Refresh);

    private int Count()
    {
        try
        {
            return Callback?.Invoke() ?? 0;
        }
        catch (Exception e)
        {
            Log.Exception(e, nameof(UINumberRedPoint));
            return 0;
        }
    }
}
