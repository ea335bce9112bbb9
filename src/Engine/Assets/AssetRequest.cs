namespace Skirmish.Engine;

/// <summary>An asset that is loaded in one of the next frames.</summary>
public sealed class AssetRequest<T>(string key) where T : class
{
    private readonly int _frame = Clock.Frame;

    public bool Done
    {
        get
        {
            if (field || Clock.Frame == _frame)
                return field;
            Asset = AssetStore.Load<T>(key);
            return field = true;
        }
    }

    public float Progress => Done ? 1 : 0;

    /// <summary>Null before loading is complete, or if the asset does not exist.</summary>
    public T? Asset { get; private set; }
}
