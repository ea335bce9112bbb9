namespace Skirmish.Content;

/// <summary>Lists all classes of <see cref="ResMetaSingleton{T}"/> in the registry.</summary>
public sealed class ResMetaSingletonAttribute : TypeRegisterAttribute;

/// <summary>
/// The one record of its class, read from the file that its <see cref="ResourceConfigAttribute"/> names. It is refilled in
/// place when the language or the data changes, so whoever holds it sees the new values.
/// </summary>
[ResMetaSingleton]
public abstract class ResMetaSingleton<T> : Singleton<T> where T : ResMetaSingleton<T>, new()
{
    public static readonly string? Key = ResourceConfigAttribute.GetResouceKey<T>();

    // A data update reads the texts anew before anything else, which brings us here as well.
    public override void Initialize()
    {
        Texts.Changed += Reload;
        Reload();
    }

    public override void Uninitialize() => Texts.Changed -= Reload;

    public void Reload()
    {
        if (Key is not null)
            ResUtility.LoadText(Key, ResStorageType.StreamingAssets, Overwrite);
        OnReload();
    }

    /// <summary>The place to derive something from the fields just read.</summary>
    protected virtual void OnReload() { }

    private T Overwrite(string text)
    {
        JsonRecord.Overwrite(this, text);
        return (T)this;
    }
}
