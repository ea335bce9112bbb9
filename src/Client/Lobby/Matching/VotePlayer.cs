namespace Skirmish.Client;

/// <summary>A player who takes part in the vote on the game type.</summary>
public sealed class VotePlayer : Component
{
    public Image Portrait;
    [Optional] public Label? PlayerName;

    public void Show(Msg.PvpPlayerData player)
    {
        Util.SetPortraitContent(Portrait, RobotId.Is(player.Id) ? RobotId.Portrait : player.HeadPic);
        UIUtility.SetText(PlayerName, player.UsrName);
    }
}
