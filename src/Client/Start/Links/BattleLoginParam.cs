using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>Which battle to join, and at which addresses.</summary>
public sealed record BattleLoginParam(Msg.PVPMODE Mode, uint BattleId, UrlPort TcpAddr, UrlPort UdpAddr);
