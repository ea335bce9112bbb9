namespace Skirmish.Client;

/// <content>Displays level and experience.</content>
public sealed partial class UnitHud
{
    [Optional] public TextRenderer? LvlText;
    [Optional] public FilledSprite? ExpRatio;

    private void ShowLevel(Entity ent)
    {
        if (!LvlText || ent.Upgrade is not ComExpUpgrade levels)
            return;
        LvlText.Text = Utility.ToCachedString(levels.Level);
        if (ExpRatio)
            ExpRatio.SetRatio(Float(levels.LevelExpRatio));
    }
}
