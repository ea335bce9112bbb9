using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>The battle to join, and the addresses of its server.</summary>
public sealed record BattleLoginParam(Msg.PVPMODE Mode, uint BattleId, UrlPort TcpAddr, UrlPort UdpAddr);
