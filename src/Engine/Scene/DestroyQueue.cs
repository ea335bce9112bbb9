namespace Skirmish.Engine;

/// <summary>Objects that will be destroyed at the end of the frame, in the order of the calls.</summary>
internal static class DestroyQueue
{
    private static readonly List<EngineObject> Waiting = [];

    public static void Add(EngineObject o) => Waiting.Add(o);

    /// <summary>Destroys all objects, including those that are added meanwhile.</summary>
    public static void Clear()
    {
        for (var i = 0; i < Waiting.Count; i++)
            EngineObject.DestroyNow(Waiting[i]);
        Waiting.Clear();
    }
}
