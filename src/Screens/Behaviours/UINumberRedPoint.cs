namespace Skirmish.Screens;

/// <summary>A small number on something, as long as there is anything to count.</summary>
public sealed class UINumberRedPoint : Component
{
    private const float Never = 0.001f;

    public SceneNode Node;
    [Optional] public Label? TxtNumber;
    public IntCallback? Callback;

    /// <summary>Seconds until it is asked again; 0: only when this appears.</summary>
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
        if (Itvl > Never)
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
