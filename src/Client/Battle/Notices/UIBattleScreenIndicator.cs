namespace Skirmish.Client;

/// <summary>The marker: an icon in a frame, and a pointer that is turned toward the thing outside.</summary>
[ResourceConfig("UI/Battle/UIBattleScreenIndicator")]
public sealed class UIBattleScreenIndicator : PrefabInstance<UIBattleScreenIndicator>
{
    public SceneNode RotNode;
    public Image Border;

    /// <summary>Only for large markers.</summary>
    public SceneNode Ps;

    public void Show(uint campId, Vector2 toward, bool big)
    {
        RotNode.LocalAngle = float.RadiansToDegrees(MathF.Atan2(toward.Y, toward.X));
        Border.Color = CampColors.Of(campId);
        Ps.SetActive(big);
    }
}
