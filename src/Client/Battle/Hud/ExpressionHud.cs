namespace Skirmish.Client;

/// <summary>An emote over an entity.</summary>
[ResourceConfig("UI/Battle/ExpressionHud")]
public sealed class ExpressionHud : TimedHud<ExpressionHud>
{
    private const double ShowTime = 2;

    public SpriteRenderer Picture;

    protected override float Gap => 1.7f;

    public static Sprite? GetPicture(uint expId) => ResourceManager.Load<Sprite>($"AbRes/Expression/expression_{expId}");

    public void Initialize(Entity ent, uint expId)
    {
        Picture.Sprite = GetPicture(expId);
        ShowOver(ent, ShowTime);
    }
}
