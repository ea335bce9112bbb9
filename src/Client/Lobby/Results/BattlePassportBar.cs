using System.Collections;

namespace Skirmish.Client;

/// <summary>Animates the passport's progress bar with the medals earned in a battle.</summary>
public sealed class BattlePassportBar : ResultAnimation
{
    public PassportBar Bar;

    private bool _hasMedals;
    private bool _isLevelUp;

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    public override void Prepare(BattleEvalData battle)
    {
        var medals = (uint)battle.CountOf(Msg.ITEMTYPE.Medal);
        _hasMedals = medals > 0;
        _isLevelUp = _hasMedals && Passport.IsBPLvChange;
        SceneNode.SetActive(Passport.GetBPLvData(Passport.CurLv) != null);
        if (_isLevelUp)
            Bar.Show(Passport.PreLv, Passport.PreMedalCnt);
        else
            Bar.Show(Passport.CurLv, Passport.CurMedalCnt - Math.Min(medals, Passport.CurMedalCnt));
    }

    public override IEnumerator Run()
    {
        if (_hasMedals)
            yield return Bar.AnimateToCurrent();
    }

    public override void Finish() => Bar.ShowNow();

    public override void Celebrate()
    {
        if (_isLevelUp)
            UIPopupBPLvUp.ShowLvUp(Passport.LevelUp);
    }
}
