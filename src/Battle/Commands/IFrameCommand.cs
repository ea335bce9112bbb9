namespace Skirmish.Battle;

/// <summary>Something that a player did, run by every machine in the same frame.</summary>
public interface IFrameCommand
{
    Msg.SEQTYPE SeqType { get; }
    uint PlayerID { get; set; }
    void Exec(GameContext logic);
    void Pack(Msg.SeqData data);
    void Unpack(Msg.SeqData msg);
}
