using System.Collections;

namespace Skirmish.Client;

/// <summary>Experience gained in a battle by the player's fighters and by the player.</summary>
public sealed class BattleExperiencePanel : ResultAnimation
{
    private const int MaxRoles = 3;

    public RowList Roles;
    public SceneNode ObjNoRole;

    /// <summary>Shown if the weekly limit of experience is reached.</summary>
    public Label UlExpLimit;

    private readonly List<UIBattleRoleIcon> _icons = [];
    private BattleEvalData _battle;

    public override void Prepare(BattleEvalData battle)
    {
        _battle = battle;
        _icons.Clear();
        var changes = battle.Result.RoleExpChange
            .OrderByDescending(change => change.Lvl).ThenByDescending(change => change.AwardExp).Take(MaxRoles).ToList();

        // If no fighter gained experience, because the player owns none of them or was inactive, the last used one is shown without a gain.
        ObjNoRole.SetActive(changes.Count == 0 && !battle.Result.IsHook);
        UlExpLimit.SceneNode.SetActive(changes.Count > 0 && battle.Result.EvalWeekRoleExp >= battle.Result.EvalWeekRoleExpLimit);
        UlExpLimit.Text = Texts.Get("BA_WeekPractice_Msg", battle.Result.EvalWeekRoleExpLimit);
        if (changes.Count == 0)
            changes.Add(new() { Id = battle.SelfPlayer.LastRoleId });
        Roles.Fill(changes, (UIBattleRoleIcon icon, Msg.CSDTRoleExpChange change) =>
        {
            icon.Initialize(change);
            _icons.Add(icon);
        });
    }

    public override IEnumerator Run()
    {
        foreach (var icon in _icons)
            icon.ShowExpChange();
        while (_icons.Exists(icon => icon.IsFilling))
            yield return null;
    }

    public override void Finish() => _icons.ForEach(icon => icon.Finish());

    public override void Celebrate() => UIHallRuneUpgrade.ShowRuneGenLvUpgrade(_battle.BeforeLevel);
}
