using System.Globalization;

namespace Skirmish.Client;

/// <summary>Somebody who fought for himself, and the place he came to.</summary>
public sealed class PlayerScoreRankResultItem : Component
{
    public Image Bg;
    public Label Rank;
    public Image Icon;
    public Label Name;
    public Label Kill;
    public Label Death;
    public Label Score;

    /// <summary>He was among the better half.</summary>
    public SceneNode Win;

    public void Init(int rank, bool win, Msg.CSDTPvpPlayerStat item)
    {
        Bg.Color = BattleEvalData.IsSelf(item) ? Theme.Mine : Theme.Card;
        Rank.Text = $"{rank}";
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, item.LastRoleId);
        Name.Text = item.UsrName;
        Kill.Text = $"{item.KillNum}";
        Death.Text = $"{item.DeathNum}";
        // As on the other pages: it is counted in tenths, and may be less than nothing.
        Score.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)item.Score / 10f:0.0}");
        Win.SetActive(win);
    }
}
