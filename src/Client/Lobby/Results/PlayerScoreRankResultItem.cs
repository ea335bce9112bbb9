using System.Globalization;

namespace Skirmish.Client;

/// <summary>A player's rank in a free-for-all battle.</summary>
public sealed class PlayerScoreRankResultItem : Component
{
    public Image Bg;
    public Label Rank;
    public Image Icon;
    public Label Name;
    public Label Kill;
    public Label Death;
    public Label Score;

    /// <summary>Shown for the upper half of the ranks, which counts as a win.</summary>
    public SceneNode Win;

    public void Init(int rank, bool win, Msg.CSDTPvpPlayerStat item)
    {
        Bg.Color = BattleEvalData.IsSelf(item) ? Theme.Mine : Theme.Card;
        Rank.Text = $"{rank}";
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, item.LastRoleId);
        Name.Text = item.UsrName;
        Kill.Text = $"{item.KillNum}";
        Death.Text = $"{item.DeathNum}";
        // Stored in tenths, as a signed value.
        Score.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)item.Score / 10f:0.0}");
        Win.SetActive(win);
    }
}
