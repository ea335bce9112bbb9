using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Skirmish.Engine;

public sealed unsafe partial class Batch
{
    // The shaders are optimized for the software renderer llvmpipe. It is three times faster if images are axis-aligned, shaders are
    // simple, and colors have the window's channel order. `uv` must use perspective interpolation although everything is flat, and the
    // other values must not. If all used the same interpolation, llvmpipe would mix them up, and quads that extend far beyond the
    // window would get wrong texture coordinates.
    private const string VertexShaderSource = """
        #version 330 core
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 uvIn;
        layout(location = 2) in vec4 tintIn;
        layout(location = 3) in vec4 blendIn;
        uniform vec4 view;
        out vec2 uv;
        noperspective out vec4 tint;
        noperspective out vec4 blend;
        void main() {
            gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
            uv = uvIn;
            tint = tintIn;
            blend = blendIn;
        }
        """;

    private const string PlainShader = """
        #version 330 core
        in vec2 uv;
        uniform sampler2D image;
        out vec4 result;
        void main() {
            result = texture(image, uv);
        }
        """;

    // The textures are premultiplied, and `tint` is multiplied with them. This is enough for most images.
    private const string TintingShader = """
        #version 330 core
        in vec2 uv;
        noperspective in vec4 tint;
        uniform sampler2D image;
        out vec4 result;
        void main() {
            result = texture(image, uv) * tint;
        }
        """;

    // `blend.rgb` is added where the texture is opaque, `blend.a` is the amount of desaturation.
    private const string BlendingShader = """
        #version 330 core
        in vec2 uv;
        noperspective in vec4 tint;
        noperspective in vec4 blend;
        uniform sampler2D image;
        out vec4 result;
        void main() {
            vec4 c = texture(image, uv);
            c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), blend.a);
            result = vec4(c.rgb * tint.rgb + c.a * blend.rgb, c.a * tint.a);
        }
        """;

    // In pixels. Quads that extend less than this beyond the window do not have to be clipped, which keeps them on the fast path.
    private const int Margin = 1024;

    private readonly ConcurrentQueue<uint> _texturesToDelete = new();
    private readonly GL _gl;
    private readonly ShaderProgram _plain, _tinting, _blending;
    private readonly uint _vertexArray, _vertexBuffer, _indexBuffer, _drawFramebuffer, _copyFramebuffer;

    /// <param name="find">Returns the address of an OpenGL function.</param>
    public Batch(Func<string, nint> find)
    {
        _gl = GL.GetApi(find);
        _plain = Link(PlainShader);
        _tinting = Link(TintingShader);
        _blending = Link(BlendingShader);
        _vertexArray = _gl.GenVertexArray();
        _vertexBuffer = _gl.GenBuffer();
        _indexBuffer = _gl.GenBuffer();
        _drawFramebuffer = _gl.GenFramebuffer();
        _copyFramebuffer = _gl.GenFramebuffer();

        _gl.BindVertexArray(_vertexArray);
        DescribeVertices();
        CreateIndexBuffer();
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    /// <summary>The name of the graphics card or software renderer.</summary>
    public string RendererName => _gl.GetStringS(StringName.Renderer);

    /// <summary>Reads the current image of the window or of a render target.</summary>
    public Texture Read(Target? target, int width, int height)
    {
        var pixels = new SKBitmap(Texture.PixelInfo(width, height));
        SetTarget(target ? target : _storesImage ? _storedImage : null, width, height);
        _gl.PixelStore(PixelStoreParameter.PackAlignment, 4);
        _gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Bgra, PixelType.UnsignedByte, (void*)pixels.GetPixels());
        if (!_isUpsideDown)
            FlipRows(pixels);
        return new(pixels);
    }

    /// <summary>Blocks until the graphics card has finished drawing.</summary>
    public void Finish() => _gl.Finish();

    /// <summary>True if the context was destroyed, with all textures that only existed on the graphics card.</summary>
    internal bool IsClosed { get; private set; }

    public void Dispose()
    {
        IsClosed = true;
        Atlas.Reset();
        _gl.DeleteProgram(_plain.Program);
        _gl.DeleteProgram(_tinting.Program);
        _gl.DeleteProgram(_blending.Program);
        _gl.DeleteVertexArray(_vertexArray);
        _gl.DeleteBuffer(_vertexBuffer);
        _gl.DeleteBuffer(_indexBuffer);
        _gl.DeleteFramebuffer(_drawFramebuffer);
        _gl.DeleteFramebuffer(_copyFramebuffer);
        _gl.Dispose();
        NativeMemory.Free(_vertices);
        _vertices = null;
        _capacity = 0;
    }

    /// <summary>Deletes the texture before the next drawing. Thread-safe, because finalizers call it.</summary>
    internal void DeleteLater(uint texture) => _texturesToDelete.Enqueue(texture);

    /// <summary>Uploads an image to a part of the texture.</summary>
    internal void Upload(SKBitmap picture, GpuTexture texture, int left, int top)
    {
        Bind(texture);
        _gl.TexSubImage2D(TextureTarget.Texture2D, 0, left, top, (uint)picture.Width, (uint)picture.Height,
            PixelFormat.Bgra, PixelType.UnsignedByte, (void*)picture.GetPixels());
    }

    /// <summary>Copies a part of one texture to another.</summary>
    internal void Copy(GpuTexture from, SKRectI part, GpuTexture to, int left, int top)
    {
        BeginCopy(from);
        Bind(to);
        _gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, left, top, part.Left, part.Top, (uint)part.Width, (uint)part.Height);
        EndCopy();
    }

    private void BeginCopy(GpuTexture from)
    {
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, _copyFramebuffer);
        Attach(FramebufferTarget.ReadFramebuffer, from.Handle!.Name);
    }

    // Detached, because an attached texture is not freed.
    private void EndCopy() => Attach(FramebufferTarget.ReadFramebuffer, 0);

    private void Attach(FramebufferTarget to, uint texture) =>
        _gl.FramebufferTexture2D(to, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);

    // The first row of a window is the lowest one, but that of an image is the highest. So render targets are drawn upside down.
    private void SetTarget(Target? target, int width, int height)
    {
        while (_texturesToDelete.TryDequeue(out var name))
            _gl.DeleteTexture(name);

        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, target ? _drawFramebuffer : 0);
        if (target)
        {
            Bind(target.GpuTexture);
            Attach(FramebufferTarget.Framebuffer, target.GpuTexture.Handle!.Name);
        }
        _isUpsideDown = target;
        var direction = target ? -1 : 1;
        _gl.Viewport(-Margin, -Margin, (uint)(width + 2 * Margin), (uint)(height + 2 * Margin));
        var (scaleX, scaleY) = (1f / (width + 2 * Margin), direction * 1f / (height + 2 * Margin));
        foreach (var (program, view) in (ReadOnlySpan<ShaderProgram>)[_plain, _tinting, _blending])
        {
            _gl.UseProgram(program);
            _gl.Uniform4(view, 2 * scaleX, 2 * scaleY, -width * scaleX, -height * scaleY);
        }
    }

    private void Clear(Color color)
    {
        _gl.ClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    private void UploadVertices(Vertex* vertices, int quads)
    {
        _gl.BindVertexArray(_vertexArray);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertexBuffer);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(quads * 4 * Vertex.Size), vertices, BufferUsageARB.StreamDraw);
    }

    private void SetClip(ClipArea? clip)
    {
        if (clip is not { } c)
        {
            _gl.Disable(EnableCap.ScissorTest);
            return;
        }
        _gl.Enable(EnableCap.ScissorTest);
        var y = _isUpsideDown ? _height - c.Y - c.Height : c.Y;
        _gl.Scissor(c.X, y, (uint)Math.Max(c.Width, 0), (uint)Math.Max(c.Height, 0));
    }

    /// <summary>Enables or disables alpha blending.</summary>
    private void SetBlending(bool on)
    {
        if (on)
            _gl.Enable(EnableCap.Blend);
        else
            _gl.Disable(EnableCap.Blend);
    }

    private void Draw(int firstQuad, int quads)
    {
        _gl.DrawElementsBaseVertex(
            PrimitiveType.Triangles, (uint)(quads * 6), DrawElementsType.UnsignedShort, null, firstQuad * 4);
        Calls++;
    }

    /// <summary>Binds the texture. Uploads it first if necessary.</summary>
    private void Bind(GpuTexture texture)
    {
        if (texture.Handle?.Batch == this)
            _gl.BindTexture(TextureTarget.Texture2D, texture.Handle.Name);
        else
            Create(texture);
    }

    private void Create(GpuTexture texture)
    {
        texture.Handle = new(this, _gl.GenTexture());
        _gl.BindTexture(TextureTarget.Texture2D, texture.Handle.Name);
        _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba, (uint)texture.Width, (uint)texture.Height, 0,
            PixelFormat.Bgra, PixelType.UnsignedByte, texture.Pixels is null ? null : (void*)texture.Pixels.GetPixels());
        texture.DiscardPixels();

        var wrap = texture.Repeat ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge;
        var filter = texture.Smooth ? TextureMagFilter.Linear : TextureMagFilter.Nearest;
        Set(TextureParameterName.TextureWrapS, (int)wrap);
        Set(TextureParameterName.TextureWrapT, (int)wrap);
        Set(TextureParameterName.TextureMagFilter, (int)filter);
        Set(TextureParameterName.TextureMinFilter, (int)filter);

        void Set(TextureParameterName name, int value) => _gl.TexParameter(TextureTarget.Texture2D, name, value);
    }

    private void DescribeVertices()
    {
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertexBuffer);
        Describe(0, 2, VertexAttribPointerType.Float, 0);
        Describe(1, 2, VertexAttribPointerType.Float, 8);
        Describe(2, 4, VertexAttribPointerType.UnsignedByte, 16);
        Describe(3, 4, VertexAttribPointerType.UnsignedByte, 20);

        void Describe(uint index, int size, VertexAttribPointerType type, nint offset)
        {
            _gl.EnableVertexAttribArray(index);
            _gl.VertexAttribPointer(index, size, type, type == VertexAttribPointerType.UnsignedByte, Vertex.Size, offset);
        }
    }

    private void CreateIndexBuffer()
    {
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        var indices = new ushort[QuadsPerCall * 6];
        for (var i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indexBuffer);
        _gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }

    private uint Compile(ShaderType type, string source)
    {
        var shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, source);
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"The graphics driver rejected the {type}: {_gl.GetShaderInfoLog(shader)}");
        return shader;
    }

    private ShaderProgram Link(string pixelShader)
    {
        ReadOnlySpan<uint> shaders =
            [Compile(ShaderType.VertexShader, VertexShaderSource), Compile(ShaderType.FragmentShader, pixelShader)];
        var program = _gl.CreateProgram();
        foreach (var shader in shaders)
            _gl.AttachShader(program, shader);
        _gl.LinkProgram(program);
        foreach (var shader in shaders)
            _gl.DeleteShader(shader);
        return new(program, _gl.GetUniformLocation(program, "view"));
    }

    private static void FlipRows(SKBitmap pixels)
    {
        var bytes = pixels.GetPixelSpan();
        var row = pixels.RowBytes;
        var buffer = new byte[row];
        for (int top = 0, bottom = pixels.Height - 1; top < bottom; top++, bottom--)
        {
            var upper = bytes.Slice(top * row, row);
            var lower = bytes.Slice(bottom * row, row);
            upper.CopyTo(buffer);
            lower.CopyTo(upper);
            buffer.CopyTo(lower);
        }
    }

    /// <param name="View">Location of the uniform with the view transform.</param>
    private readonly record struct ShaderProgram(uint Program, int View);
}
