namespace Skirmish.Scenes;

/// <summary>Pictures that nobody has drawn yet: each key gets one that is told from the others.</summary>
public sealed class Icons : Showcase
{
    private static readonly string[] Keys =
        ["Role/1101", "Role/1102", "Role/2007", "Skill/FireBall", "Skill/SmokeScreen", "Item/GoldKey", "Item/Rune", "Clan/Lion_head"];

    protected override void OnCreate()
    {
        new SceneNode("Camera", SceneNode).Add<Camera>().Background = Theme.Backdrop;
        for (var i = 0; i < Keys.Length; i++)
        {
            var node = new SceneNode(Keys[i], SceneNode) { LocalPosition = new(i % 4 * 3 - 4.5f, 1.5f - i / 4 * 3, 0) };
            var icon = node.Add<SpriteRenderer>();
            (icon.Sprite, icon.Size) = (AssetStore.Load<Sprite>("Icons/" + Keys[i]), new(2, 2));
        }
    }
}
