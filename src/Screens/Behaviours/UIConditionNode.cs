namespace Skirmish.Screens;

/// <summary>Shows a node only while something holds.</summary>
public sealed class UIConditionNode : Component
{
    private const float Never = 0.001f;

    [Optional] public SceneNode? Node;
    public BoolCallback? Callback;

    /// <summary>Shows it while it does not hold.</summary>
    public bool Invert;

    /// <summary>Seconds until it is asked again; 0: only when this appears.</summary>
    public float Itvl;

    protected override void OnEnable()
    {
        Refresh();
        if (Itvl > Never)
            Delay(Refresh, Itvl, Itvl);
    }

    protected override void OnDisable() => CancelDelay(Refresh);

    private void Refresh()
    {
        if (Node && Callback != null)
            Node.SetActive(Holds(Callback) != Invert);
    }

    private static bool Holds(BoolCallback condition)
    {
        try
        {
            return condition.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e, nameof(UIConditionNode));
            return false;
        }
    }
}
