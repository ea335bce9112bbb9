namespace Skirmish.Battle;

/// <summary>Changes a player's attributes depending on the player's mode score.</summary>
[ResMeta(typeof(ScoreAttrModifierMeta))]
[RequireCom(typeof(ComPlayerUnit))]
public class ComModeScoreAttrModifier : ComBase<ScoreAttrModifierMeta>
{
    private readonly Action<BattlePlayer, int> _onScoreChange;
    private CrystalAttrModifyInfo[] _modifiers = [];

    /// <summary>The score for which the attributes are currently changed.</summary>
    private int _curScore;

    public ComModeScoreAttrModifier() => _onScoreChange = (player, _) => ApplyScore(player.ModeScore);

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _curScore = 0;
        _modifiers = (createInfo.GetMeta<ScoreAttrModifierMeta>() ?? Meta).AttrModify;
        if (Entity.OwnerPlayer is not { } player)
            return;

        player.ModeScoreChangeCallback += _onScoreChange;
        ApplyScore(player.ModeScore);
    }

    protected override void OnUninitialize()
    {
        ApplyScore(0);
        Entity.OwnerPlayer?.ModeScoreChangeCallback -= _onScoreChange;
    }

    private void ApplyScore(int score)
    {
        if (score == _curScore)
            return;

        Change(_curScore, undo: true);
        Change(score, undo: false);
        _curScore = score;
    }

    private void Change(int score, bool undo)
    {
        foreach (var modify in _modifiers)
        {
            var value = score * modify.ChangeVal;
            if (modify.MaxAbsChangeVal > 0)
                value = Math.Clamp(value, -modify.MaxAbsChangeVal, modify.MaxAbsChangeVal);
            Entity.Attr.ChangeAttr(modify.AttrType, AttrParam.AddRatio1, value, Entity, undo);
        }
    }
}
