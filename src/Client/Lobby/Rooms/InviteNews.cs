namespace Skirmish.Client;

/// <summary>Shows an invitation as soon as the player is in the hall.</summary>
public sealed class InviteNews : LobbyNews
{
    public override void Listen() => SelfPlayerInfo.Instance.TeamInfo.InvitedCallback.Add(UIInviteTips.Show);
}
