namespace Skirmish.Client;

/// <summary>A picture in an activity. Pressing it opens the matching screen.</summary>
public sealed class UIActSkipItem : Component
{
    public Image RISkip;
    public Label TxtTitle;

    private eActivitySkipType _target;

    public void Init(ActivityPicSkipData skip)
    {
        _target = skip.SkipType;
        RISkip.Sprite = EventPictures.Get(skip.PicRes, skip.PicPath);
        TxtTitle.Text = Texts.Get($"ActNotice_Skip_{_target}");
    }

    [Control]
    private void OnClick()
    {
        switch (_target)
        {
            case eActivitySkipType.SpcAct_1:
                UIHallSpcAct.ShowPopup();
                break;

            case eActivitySkipType.RankingMatch:
                FunctionSkip.SkipTo(eFunSkipType.RankingMatch);
                break;

            case eActivitySkipType.MLA:
                FunctionSkip.SkipTo(eFunSkipType.BattlePassport, 0);
                break;

            case eActivitySkipType.NewPvp:
                FunctionSkip.SkipTo(eFunSkipType.NewPvp);
                break;
        }
    }
}
