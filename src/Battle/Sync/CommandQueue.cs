namespace Skirmish.Battle;

/// <summary>Commands that wait for their frame. They must be added in the order of their frames.</summary>
public sealed class CommandQueue
{
    private readonly FastQueue<Entry> _entries = new();

    private readonly record struct Entry(int Frame, IFrameCommand Command);

    /// <summary>The frame of the last command. 0 if the queue is empty.</summary>
    public int LastFrame => _entries.Count > 0 ? _entries.PeekTail().Frame : 0;

    public bool HasAt(int frame) => _entries.Count > 0 && _entries.Peek().Frame == frame;

    public void Add(int frame, IFrameCommand command) => _entries.Add(new(frame, command));

    public void Clear() => _entries.FastClear();

    /// <summary>Runs the commands of the frame, and drops those of earlier frames.</summary>
    public void Run(GameContext context, int frame)
    {
        while (_entries.Count > 0 && _entries.Peek().Frame <= frame)
        {
            var entry = _entries.Pop();
            if (entry.Frame == frame)
                entry.Command.Exec(context);
        }
    }
}
