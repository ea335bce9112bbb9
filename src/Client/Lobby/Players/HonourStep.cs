namespace Skirmish.Client;

/// <summary>A rank of the league, or a medal for feats.</summary>
/// <param name="IsReached">True if the player has reached it.</param>
public sealed record Honour(Sprite? Icon, string Name, bool IsReached, bool IsCurrent);

/// <summary>Shows an <see cref="Honour"/>.</summary>
public sealed class HonourStep : Component
{
    private static readonly Color Unreached = new(1, 1, 1, 0.4f);

    public Image Icon;
    public Label TxtName;
    public SceneNode ObjCurrent;

    public void Show(Honour step)
    {
        Icon.Sprite = step.Icon;
        Icon.Color = step.IsReached ? Color.White : Unreached;
        TxtName.Text = step.Name;
        ObjCurrent.SetActive(step.IsCurrent);
    }
}
