namespace Skirmish.Scenes;

/// <summary>All packaged pictures with their keys, and one of them enlarged.</summary>
public sealed class Icons : Showcase
{
    private const int Columns = 10;

    protected override void OnCreate()
    {
        new SceneNode("Camera", SceneNode).Add<Camera>().Background = Theme.Backdrop;
        var keys = Package.List("art").Select(file => Path.ChangeExtension(file["art/".Length..], null)).ToArray();
        for (var i = 0; i < keys.Length; i++)
        {
            var place = new Vector2(-8 + i % Columns * 1.3f, 4.2f - i / Columns * 1.5f);
            Show(keys[i], place, 0.8f);
            var label = Add<TextRenderer>(place - new Vector2(0, 0.65f));
            (label.Text, label.Size, label.Color) = (keys[i], 0.2f, Theme.Faint);
        }
        Show("gear", new(6.5f, 2), 4);
    }

    private void Show(string key, Vector2 place, float size)
    {
        var renderer = Add<SpriteRenderer>(place);
        (renderer.Sprite, renderer.Size, renderer.Color) = (AssetStore.Load<Sprite>(key), new(size, size), Theme.Text);
    }

    private T Add<T>(Vector2 place) where T : Component, new() =>
        new SceneNode(typeof(T).Name, SceneNode) { LocalPosition = new(place, 0) }.Add<T>();
}
