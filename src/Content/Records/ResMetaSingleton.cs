namespace Skirmish.Content;

/// <summary>Registers all classes that are derived from <see cref="ResMetaSingleton{T}"/>.</summary>
public sealed class ResMetaSingletonAttribute : TypeRegisterAttribute;

/// <summary>
/// The only record of its class, read from the file that its <see cref="ResourceConfigAttribute"/> names. If the language or the
/// data change, the same object is filled again, so references to it stay valid.
/// </summary>
[ResMetaSingleton]
public abstract class ResMetaSingleton<T> : Singleton<T> where T : ResMetaSingleton<T>, new()
{
    public static readonly string? Key = ResourceConfigAttribute.GetResouceKey<T>();

    // Data updates also reload the texts, so this event is raised for them as well.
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

    /// <summary>Called after the fields have been read, to calculate values from them.</summary>
    protected virtual void OnReload() { }

    private T Overwrite(string text)
    {
        JsonRecord.Overwrite(this, text);
        return (T)this;
    }
}
