using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Skirmish.Engine;

/// <summary>A part of the target in whole pixels from its lower left corner.</summary>
public readonly record struct ClipArea(int X, int Y, int Width, int Height);

/// <summary>
/// The one place that speaks to the graphics card. Whatever is drawn is added as quads to one list; neighbours that share a
/// sheet and a clip become one call, however they are placed and coloured. A triangle is a quad whose last corners coincide.
/// </summary>
public sealed unsafe partial class Batch : IDisposable
{
    // llvmpipe takes more of them apart, and they are not simple any more.
    private const int QuadsPerCall = 170;

    private readonly List<Run> _runs = [];
    private Vertex* _vertices;
    private int _room;
    private int _quads;
    private int _width, _height;
    private Target? _target;
    private bool _isUpsideDown;

    /// <summary>What is added from now on shows only inside. Null: everywhere.</summary>
    public ClipArea? Clip { get; set; }

    /// <summary>How often the card was told to draw, since the program started.</summary>
    public long Calls { get; private set; }

    /// <summary>How many pixels had changed and were painted anew, since the program started.</summary>
    public long Painted { get; private set; }

    /// <summary>Turns to the window, or to a picture. A colour wipes what was there.</summary>
    public void Begin(Target? target, int width, int height, Color? wipe)
    {
        (_target, _width, _height) = (target, width, height);
        Clip = null;
        if (!target && wipe != null)
            Keep(Display.PaintsOnlyChanges);
        TurnTo(target ? target : FindKept(width, height), width, height);
        if (!target && _keeps)
            _wipe = wipe ?? _wipe;
        else if (wipe is { } color)
            Wipe(color);
    }

    /// <summary>Room for so many quads, for the caller to fill: lower left, upper left, upper right, lower right.</summary>
    internal Span<Vertex> Add(Sheet sheet, int quads)
    {
        if (_runs.Count == 0 || _runs[^1].Sheet != sheet || _runs[^1].Clip != Clip)
        {
            _runs.Add(new(sheet, Clip, _quads));
            sheet.LastDrawn = Clock.Frame;
        }
        Grow(_quads + quads);
        var span = new Span<Vertex>(_vertices + 4 * _quads, 4 * quads);
        _quads += quads;
        return span;
    }

    /// <summary>How many quads were added.</summary>
    internal int Count => _quads;

    /// <summary>The corners of a quad that was added, until the next one is.</summary>
    internal Span<Vertex> this[int quad] => new(_vertices + 4 * quad, 4);

    /// <summary>Adds one of them once more.</summary>
    internal void Repeat(int quad)
    {
        var sheet = _runs.FindLast(run => run.First <= quad).Sheet;
        var copy = Add(sheet, 1);
        this[quad].CopyTo(copy);
    }

    /// <summary>Draws all that was added.</summary>
    public void End()
    {
        if (_quads > 0 && _width > 0 && _height > 0)
        {
            if (!_target && _keeps)
                DrawChanges();
            else
                DrawRuns(_runs, _quads);
        }
        Forget();
    }

    /// <summary>Throws away all that was added.</summary>
    internal void Forget()
    {
        _quads = 0;
        _runs.Clear();
    }

    private void DrawRuns(List<Run> runs, int quads)
    {
        Send(_vertices, quads);
        for (var i = 0; i < runs.Count; i++)
        {
            var run = runs[i];
            var end = i + 1 < runs.Count ? runs[i + 1].First : quads;
            Use(run.Sheet);
            Cut(run.Clip);
            for (int first = run.First, next; first < end; first = next)
            {
                next = Math.Min(end, first + QuadsPerCall);
                var painter = PainterFor(first, next);
                _gl.UseProgram(painter.Program);
                Mix(!run.Sheet.Opaque || painter != _plain);
                Draw(first, next - first);
            }
        }
        Cut(null);
    }

    /// <summary>The simplest that will do.</summary>
    private Painter PainterFor(int first, int end)
    {
        var painter = _plain;
        foreach (ref readonly var corner in new ReadOnlySpan<Vertex>(_vertices + 4 * first, 4 * (end - first)))
        {
            if (corner.Paint.Blend != 0)
                return _blending;
            if (corner.Paint != Paint.White)
                painter = _tinting;
        }
        return painter;
    }

    private void Grow(int quads)
    {
        if (quads <= _room)
            return;
        _room = Math.Max(quads, Math.Max(1024, _room * 2));
        _vertices = (Vertex*)NativeMemory.Realloc(_vertices, (nuint)(_room * 4 * Vertex.Size));
    }

    /// <summary>Quads in a row that need nothing changed between them.</summary>
    private readonly record struct Run(Sheet Sheet, ClipArea? Clip, int First);
}
