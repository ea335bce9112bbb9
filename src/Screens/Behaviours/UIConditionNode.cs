namespace Skirmish.Screens;

/// <summary>Shows a node only while a condition is true.</summary>
public sealed class UIConditionNode : Component
{
    private const float MinInterval = 0.001f;

    [Optional] public SceneNode? Node;
    public BoolCallback? Callback;

    /// <summary>If true, the node is shown while the condition is false.</summary>
    public bool Invert;

    /// <summary>Seconds between two checks. 0: only checks when it is enabled.</summary>
    public float Itvl;

    protected override void OnEnable()
    {
        Refresh();
        if (Itvl > MinInterval)
            Delay(Refresh, Itvl, Itvl);
    }

    protected override void OnDisable() => CancelDelay(Refresh);

    private void Refresh()
    {
        if (Node && Callback != null)
            Node.SetActive(IsTrue(Callback) != Invert);
    }

    private static bool IsTrue(BoolCallback condition)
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
