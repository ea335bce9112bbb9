using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Skirmish.Engine;

/// <summary>A clipping rectangle in pixels, starting at the lower left corner of the render target.</summary>
public readonly record struct ClipArea(int X, int Y, int Width, int Height);

/// <summary>
/// Collects quads and draws them with OpenGL. Consecutive quads with the same texture and clipping rectangle are drawn with one
/// call. A triangle is a quad whose last two corners are identical.
/// </summary>
public sealed unsafe partial class Batch : IDisposable
{
    // The software renderer llvmpipe splits larger batches, and then cannot use its fast path.
    private const int QuadsPerCall = 170;

    private readonly List<Run> _runs = [];
    private Vertex* _vertices;
    private int _capacity;
    private int _quads;
    private int _width, _height;
    private Target? _target;
    private bool _isUpsideDown;

    /// <summary>Clipping rectangle for the following quads. Null for none.</summary>
    public ClipArea? Clip { get; set; }

    /// <summary>Total number of draw calls since the program has started.</summary>
    public long Calls { get; private set; }

    /// <summary>Total number of pixels that were redrawn because of changes.</summary>
    public long DrawnPixels { get; private set; }

    /// <summary>Starts drawing to a render target, or to the window if it is null. Clears it if there is a color.</summary>
    public void Begin(Target? target, int width, int height, Color? background)
    {
        (_target, _width, _height) = (target, width, height);
        Clip = null;
        if (!target && background != null)
            SetStoring(Display.PaintsOnlyChanges);
        SetTarget(target ? target : GetStoredImage(width, height), width, height);
        if (!target && _storesImage)
            _clearColor = background ?? _clearColor;
        else if (background is { } color)
            Clear(color);
    }

    /// <summary>
    /// Allocates quads, which the caller must fill. Order of the corners: lower left, upper left, upper right, lower right.
    /// </summary>
    internal Span<Vertex> Add(GpuTexture texture, int quads)
    {
        if (_runs.Count == 0 || _runs[^1].Texture != texture || _runs[^1].Clip != Clip)
        {
            _runs.Add(new(texture, Clip, _quads));
            texture.LastDrawn = Clock.Frame;
        }
        Grow(_quads + quads);
        var span = new Span<Vertex>(_vertices + 4 * _quads, 4 * quads);
        _quads += quads;
        return span;
    }

    /// <summary>Number of quads that were added.</summary>
    internal int Count => _quads;

    /// <summary>The corners of a quad. Only valid until the next one is added.</summary>
    internal Span<Vertex> this[int quad] => new(_vertices + 4 * quad, 4);

    /// <summary>Adds a copy of a quad.</summary>
    internal void AddCopy(int quad)
    {
        var texture = _runs.FindLast(run => run.First <= quad).Texture;
        var copy = Add(texture, 1);
        this[quad].CopyTo(copy);
    }

    /// <summary>Draws all quads.</summary>
    public void End()
    {
        if (_quads > 0 && _width > 0 && _height > 0)
        {
            if (!_target && _storesImage)
                DrawChanges();
            else
                DrawRuns(_runs, _quads);
        }
        Discard();
    }

    /// <summary>Discards all quads.</summary>
    internal void Discard()
    {
        _quads = 0;
        _runs.Clear();
    }

    private void DrawRuns(List<Run> runs, int quads)
    {
        UploadVertices(_vertices, quads);
        for (var i = 0; i < runs.Count; i++)
        {
            var run = runs[i];
            var end = i + 1 < runs.Count ? runs[i + 1].First : quads;
            Bind(run.Texture);
            SetClip(run.Clip);
            for (int first = run.First, next; first < end; first = next)
            {
                next = Math.Min(end, first + QuadsPerCall);
                var shader = ChooseShader(first, next);
                _gl.UseProgram(shader.Program);
                SetBlending(!run.Texture.Opaque || shader != _plain);
                Draw(first, next - first);
            }
        }
        SetClip(null);
    }

    /// <summary>Returns the simplest shader that supports all colors.</summary>
    private ShaderProgram ChooseShader(int first, int end)
    {
        var shader = _plain;
        foreach (ref readonly var corner in new ReadOnlySpan<Vertex>(_vertices + 4 * first, 4 * (end - first)))
        {
            if (corner.Paint.Blend != 0)
                return _blending;
            if (corner.Paint != Paint.White)
                shader = _tinting;
        }
        return shader;
    }

    private void Grow(int quads)
    {
        if (quads <= _capacity)
            return;
        _capacity = Math.Max(quads, Math.Max(1024, _capacity * 2));
        _vertices = (Vertex*)NativeMemory.Realloc(_vertices, (nuint)(_capacity * 4 * Vertex.Size));
    }

    /// <summary>Consecutive quads with the same state.</summary>
    private readonly record struct Run(GpuTexture Texture, ClipArea? Clip, int First);
}
