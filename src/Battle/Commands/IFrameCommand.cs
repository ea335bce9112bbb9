namespace Skirmish.Battle;

/// <summary>An action of a player or the server. All clients execute it in the same frame.</summary>
public interface IFrameCommand
{
    Msg.SEQTYPE SeqType { get; }
    uint PlayerID { get; set; }
    void Exec(GameContext logic);
    void Pack(Msg.SeqData data);
    void Unpack(Msg.SeqData msg);
}
