// Unmet: the game has one language
namespace Skirmish.Engine;

/// <summary>Shows the picture of a key on its node, in the language of the moment.</summary>
public sealed class UITexLocalization : Component
{
    [Stored] private string _key = "";

    /// <summary>Makes the node as large as the picture.</summary>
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
