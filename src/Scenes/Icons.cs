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
            var position = new Vector2(-8 + i % Columns * 1.3f, 4.2f - i / Columns * 1.5f);
            Show(keys[i], position, 0.8f);
            var label = Add<TextRenderer>(position - new Vector2(0, 0.65f));
            (label.Text, label.Size, label.Color) = (keys[i], 0.2f, Theme.Faint);
        }
        Show("gear", new(6.5f, 2), 4);
    }

    private void Show(string key, Vector2 position, float size)
    {
        var renderer = Add<SpriteRenderer>(position);
        (renderer.Sprite, renderer.Size, renderer.Color) = (AssetStore.Load<Sprite>(key), new(size, size), Theme.Text);
    }

    private T Add<T>(Vector2 position) where T : Component, new() =>
        new SceneNode(typeof(T).Name, SceneNode) { LocalPosition = new(position, 0) }.Add<T>();
}
