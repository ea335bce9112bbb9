namespace Skirmish.Client;

/// <summary>Somebody who fought for himself, and the place he came to.</summary>
public sealed class PlayerScoreRankResultItem : Component
{
    public Image Bg;
    public Label Rank;
    public Image Icon;
    public Label Name;
    public Label Kill;

    /// <summary>He was among the better half.</summary>
    public SceneNode Win;

    public void Init(int rank, bool win, Msg.CSDTPvpPlayerStat item)
    {
        Bg.Color = BattleEvalData.IsSelf(item) ? Theme.Mine : Theme.Card;
        Rank.Text = $"{rank}";
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, item.LastRoleId);
        Name.Text = item.UsrName;
        Kill.Text = $"{item.KillNum}";
        Win.SetActive(win);
    }
}
