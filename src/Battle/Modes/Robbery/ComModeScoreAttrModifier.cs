namespace Skirmish.Battle;

/// <summary>Makes a player's attributes follow its mode score.</summary>
[ResMeta(typeof(ScoreAttrModifierMeta))]
[RequireCom(typeof(ComPlayerUnit))]
public class ComModeScoreAttrModifier : ComBase
{
    private readonly Action<BattlePlayer, int> _onScoreChange;
    private ScoreAttrModifierMeta? _meta;

    /// <summary>The score whose changes are in force.</summary>
    private int _curScore;

    public ComModeScoreAttrModifier() => _onScoreChange = (player, _) => Follow(player.ModeScore);

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        _curScore = 0;
        _meta = createInfo.GetMeta<ScoreAttrModifierMeta>() ?? resMeta as ScoreAttrModifierMeta;
        if (Entity.OwnerPlayer is not { } player)
            return;

        player.ModeScoreChangeCallback += _onScoreChange;
        Follow(player.ModeScore);
    }

    protected override void OnUninitialize()
    {
        Follow(0);
        Entity.OwnerPlayer?.ModeScoreChangeCallback -= _onScoreChange;
        _meta = null;
    }

    private void Follow(int score)
    {
        if (score == _curScore)
            return;

        Change(_curScore, undo: true);
        Change(score, undo: false);
        _curScore = score;
    }

    private void Change(int score, bool undo)
    {
        foreach (var modify in _meta?.AttrModify ?? [])
        {
            var value = score * modify.ChangeVal;
            if (modify.MaxAbsChangeVal > 0)
                value = Math.Clamp(value, -modify.MaxAbsChangeVal, modify.MaxAbsChangeVal);
            Entity.Attr.ChangeAttr(modify.AttrType, AttrParam.AddRatio1, value, Entity, undo);
        }
    }
}
