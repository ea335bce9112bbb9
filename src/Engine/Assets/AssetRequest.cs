namespace Skirmish.Engine;

/// <summary>An asset of any kind that is loaded in one of the next frames.</summary>
public sealed class AssetRequest(string key)
{
    private readonly int _frame = Clock.Frame;

    public bool Done
    {
        get
        {
            if (field || Clock.Frame == _frame)
                return field;
            Asset = AssetStore.Load(key);
            return field = true;
        }
    }

    public float Progress => Done ? 1 : 0;

    /// <summary>Null until it is loaded, and if it is missing.</summary>
    public object? Asset { get; private set; }
}
