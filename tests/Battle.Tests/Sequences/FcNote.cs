namespace Skirmish.Battle.Tests;

/// <summary>Logs its events, with the time that is passed to it.</summary>
[ResMeta(typeof(FcNoteMeta))]
public sealed class FcNote : FunctionClip<FcNote, FcNoteMeta>
{
    public static readonly List<string> Notes = [];

    public override void OnStart() => Notes.Add($"{Meta.Name} starts");
    public override void OnUpdate(int timeMs) => Notes.Add($"{Meta.Name} at {timeMs}");
    public override void OnStop() => Notes.Add($"{Meta.Name} stops");
}

public class FcNoteMeta
{
    public string Name = "";
}

/// <summary>Logs each time that it acts.</summary>
[ResMeta(typeof(FcNoteTickMeta))]
public sealed class FcNoteTick : FunctionClipTick<FcNoteTick, FcNoteTickMeta>
{
    public override void OnTick() => FcNote.Notes.Add(Meta.Name);
}

public class FcNoteTickMeta : FunctionClipTickMeta
{
    public string Name = "";
}
