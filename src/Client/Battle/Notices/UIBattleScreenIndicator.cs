namespace Skirmish.Client;

/// <summary>A marker at the edge of the screen: a framed icon, and an arrow that points to the entity outside.</summary>
[ResourceConfig("UI/Battle/UIBattleScreenIndicator")]
public sealed class UIBattleScreenIndicator : PrefabInstance<UIBattleScreenIndicator>
{
    public SceneNode RotNode;
    public Image Border;

    /// <summary>Effect of large markers.</summary>
    public Image Ps;

    public void Show(uint campId, Vector2 toward, bool big)
    {
        RotNode.LocalAngle = float.RadiansToDegrees(MathF.Atan2(toward.Y, toward.X));
        Border.Color = CampColors.Of(campId);
        Ps.Color = Border.Color with { a = Ps.Color.a };
        Ps.SceneNode.SetActive(big);
    }
}
