/*
 * Collects renderers and cameras as they are switched on and, on each Frame.Draw, brings both
 * lists into order and draws them. Adding a renderer only appends it; entries leave in
 * RemoveDisabled, once their renderer is off. _newCount connects these steps: it marks the
 * appended tail for Run and picks the sorting method in Sort.
 */
using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>All active renderers in drawing order, and the cameras.</summary>
internal static partial class DrawList
{
    // With more new renderers than this, the whole list is sorted. Otherwise insertion sort is faster, because the order hardly
    // changes between two frames.
    private const int MaxInsertions = 16;

    private static readonly List<Entry> Entries = [];
    private static readonly List<Camera> Cameras = [];
    private static int _newCount;

    static DrawList() => Frame.Draw += Run;

    public static void Add(Renderer renderer)
    {
        if (renderer.IsInDrawList)
            return;
        renderer.IsInDrawList = true;
        // The key stays empty until Sort computes it.
        Entries.Add(new(default, renderer));
        _newCount++;
    }

    public static void Add(Camera camera)
    {
        if (!Cameras.Contains(camera))
            Cameras.Add(camera);
    }

    private static void Run()
    {
        Atlas.DiscardUnusedPages();
        foreach (var (_, renderer) in CollectionsMarshal.AsSpan(Entries)[^_newCount..])
            Canvas.AssignCanvas(renderer);
        Cameras.RemoveAll(static camera => !camera.IsOn);
        InsertionSorter.InsertionSort(Cameras, static (a, b) => a.Order.CompareTo(b.Order));
        UpdateVisibility();
        // Must follow the visibility events, whose handlers may switch renderers off, and precede
        // Draw, which does not check IsOn.
        RemoveDisabled();
        Sort();
        if (Display.Window is { } window)
            Draw(window);
    }

    private static void RemoveDisabled()
    {
        // Closes gaps in place: of on, off, on, the third entry moves to index 1 and the count
        // becomes 2. The write position never passes the entry being read, so nothing unread is
        // overwritten.
        var kept = 0;
        foreach (var entry in CollectionsMarshal.AsSpan(Entries))
        {
            entry.Renderer.IsInDrawList = entry.Renderer.IsOn;
            if (entry.Renderer.IsOn)
                Entries[kept++] = entry;
        }
        CollectionsMarshal.SetCount(Entries, kept);
    }

    private static void Sort()
    {
        // Keys are rebuilt each frame, as layer, order, material or depth may have changed.
        var entries = CollectionsMarshal.AsSpan(Entries);
        foreach (ref var entry in entries)
            entry = entry with { Key = entry.Renderer.Key };
        if (_newCount > MaxInsertions)
            entries.Sort();
        else
            InsertionSorter.InsertionSort(Entries, static (a, b) => a.CompareTo(b));
        _newCount = 0;
    }

    private readonly record struct Entry(DrawKey Key, Renderer Renderer) : IComparable<Entry>
    {
        public int CompareTo(Entry other) => Key.CompareTo(other.Key);
    }
}
