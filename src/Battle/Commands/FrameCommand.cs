namespace Skirmish.Battle;

/// <summary>The base of all commands. Deriving a class with <c>[CommandType]</c> is enough to add one.</summary>
[TypeRegister(typeof(FrameCommand), ignoreThisType: true)]
public abstract class FrameCommand : IFrameCommand
{
    public virtual uint PlayerID { get; set; }
    public abstract Msg.SEQTYPE SeqType { get; }
    public abstract void Exec(GameContext logic);

    /// <summary>Most commands say everything by their kind.</summary>
    public virtual void Pack(Msg.SeqData data)
    {
    }

    /// <summary>Others wrote the record: what is missing in it is 0.</summary>
    public virtual void Unpack(Msg.SeqData msg)
    {
    }

    public override string ToString() => $"{SeqType},{PlayerID}";

    protected BattlePlayer? GetPlayer(GameContext logic) => logic.PlayerMgr.GetPlayer(PlayerID);
}
