namespace Skirmish.Client;

/// <summary>A step on a way up.</summary>
/// <param name="IsReached">Somebody is there, or has been.</param>
public sealed record Honour(Sprite? Icon, string Name, bool IsReached, bool IsCurrent);

/// <summary>A step of the league, or a medal for so many stars.</summary>
public sealed class HonourStep : Component
{
    private static readonly Color Ahead = new(1, 1, 1, 0.4f);

    public Image Icon;
    public Label TxtName;
    public SceneNode ObjCurrent;

    public void Show(Honour step)
    {
        Icon.Sprite = step.Icon;
        Icon.Color = step.IsReached ? Color.White : Ahead;
        TxtName.Text = step.Name;
        ObjCurrent.SetActive(step.IsCurrent);
    }
}
