namespace Skirmish.Client;

/// <summary>A speech bubble over an entity.</summary>
[ResourceConfig("UI/Battle/BubbleTextHud")]
public sealed class BubbleTextHud : TimedHud<BubbleTextHud>
{
    public TextRenderer Text;

    protected override float Gap => 1.5f;

    /// <summary>The bubble stays until it is removed if the time is 0 or less.</summary>
    public void Initialize(Entity ent, string text, float time)
    {
        Text.Text = text;
        ShowOver(ent, time > 0 ? time : double.PositiveInfinity);
    }
}
