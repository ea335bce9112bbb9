namespace Skirmish.Battle;

/// <summary>Base class of all commands. To add one, derive a class with <c>[CommandType]</c>.</summary>
[TypeRegister(typeof(FrameCommand), ignoreThisType: true)]
public abstract class FrameCommand : IFrameCommand
{
    public virtual uint PlayerID { get; set; }
    public abstract Msg.SEQTYPE SeqType { get; }
    public abstract void Exec(GameContext logic);

    /// <summary>Commands without parameters do not override this.</summary>
    public virtual void Pack(Msg.SeqData data)
    {
    }

    /// <summary>The message comes from the network. Missing fields count as 0.</summary>
    public virtual void Unpack(Msg.SeqData msg)
    {
    }

    public override string ToString() => $"{SeqType},{PlayerID}";

    protected BattlePlayer? GetPlayer(GameContext logic) => logic.PlayerMgr.GetPlayer(PlayerID);
}
