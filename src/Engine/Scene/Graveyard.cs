namespace Skirmish.Engine;

/// <summary>What is to be destroyed at the end of the frame, in the order it was asked.</summary>
internal static class Graveyard
{
    private static readonly List<EngineObject> Waiting = [];

    public static void Add(EngineObject o) => Waiting.Add(o);

    /// <summary>Destroys all of them, and those that their hooks add.</summary>
    public static void Clear()
    {
        for (var i = 0; i < Waiting.Count; i++)
            EngineObject.DestroyNow(Waiting[i]);
        Waiting.Clear();
    }
}
