namespace Skirmish.Lobby;

/// <summary>A task for the player, its progress, and whether its award has been collected.</summary>
public abstract class Goal(uint id, string description, uint unit, Msg.Cond? cond)
{
    private const uint Collectable = 100_000_000;
    private const uint Running = 200_000_000;
    private const uint Collected = 300_000_000;

    public uint Id => id;
    public string Des => description;
    public Msg.Cond? Cond => cond;

    /// <summary>Progress is displayed in units of this size.</summary>
    public int Unit { get; } = (int)Math.Max(1, unit);

    public int TargetProg { get; } = cond?.Para.FirstOrDefault() ?? 0;
    public bool IsGot { get; internal set; }

    /// <summary>The progress before the last change.</summary>
    public int PreProg { get; private set; }

    public int CurProg
    {
        get;
        internal set => (PreProg, field) = (field, value);
    }

    public bool IsFinish => CurProg >= TargetProg;
    public bool CanGot => IsFinish && !IsGot;

    /// <summary>True if the task has a button that opens the screen where it can be done.</summary>
    public bool CanGoto => !IsGot;
    public bool CanShowProcess => TargetProg > 0;

    /// <summary>The progress from 0 to 1. Incomplete units are not counted.</summary>
    public float Process => TargetProg / Unit is var steps and > 0 ? (float)(CurProg / Unit) / steps : IsFinish ? 1 : 0;
    public float CurProgRatio => Process;
    public string ProcessText => $"{CurProg / Unit}/{TargetProg / Unit}";

    /// <summary>Sorts goals with an award to collect first, then unfinished ones, then collected ones.</summary>
    public uint SortVal => id + (IsGot ? Collected : IsFinish ? Collectable : Running);

    internal void Restart() => (CurProg, PreProg, IsGot) = (0, 0, false);
}
