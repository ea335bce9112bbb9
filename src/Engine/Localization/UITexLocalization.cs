// Unreachable: the game has one language
namespace Skirmish.Engine;

/// <summary>Shows a localized image on its node. Updates it when the language changes.</summary>
public sealed class UITexLocalization : Component
{
    [Stored] private string _key = "";

    /// <summary>If true, the node gets the size of the image.</summary>
    public bool KeepNativeSize = true;

    public string Key
    {
        get => _key;
        set
        {
            if (_key == value)
                return;
            _key = value;
            Refresh();
        }
    }

    public void Refresh()
    {
        var path = $"LocalizationTex/{Texts.Language}/{_key}";
        if (SceneNode.Get<Image>() is var image && image)
        {
            image.Sprite = AssetStore.Load<Sprite>(path);
            if (KeepNativeSize)
                image.SetNativeSize();
        }
        else if (SceneNode.Get<Picture>() is var picture && picture)
        {
            picture.Texture = AssetStore.Load<Texture>(path);
            if (KeepNativeSize)
                picture.SetNativeSize();
        }
    }

    protected override void OnCreate()
    {
        Refresh();
        Texts.Changed += Refresh;
    }

    protected override void OnDestroy() => Texts.Changed -= Refresh;
}
