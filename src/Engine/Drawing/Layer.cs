using Silk.NET.OpenGL;

namespace Skirmish.Engine;

/// <summary>A picture on the card that is drawn like the window, and laid in it then. Nothing else can be painted with it.</summary>
internal sealed class Layer(GL gl) : IDisposable
{
    private readonly uint _pixels = gl.GenRenderbuffer();

    /// <summary>What to turn to for drawing in it.</summary>
    public uint Name { get; } = gl.GenFramebuffer();

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>True when it had another size: whatever was drawn is lost.</summary>
    public bool Resize(int width, int height)
    {
        if ((Width, Height) == (width, height))
            return false;
        (Width, Height) = (width, height);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Name);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, _pixels);
        gl.RenderbufferStorage(
            RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, (uint)Math.Max(width, 1), (uint)Math.Max(height, 1));
        gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, _pixels);
        return true;
    }

    /// <summary>Fills the window, which has this size.</summary>
    public void Stretch(int width, int height)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Name);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        var filter = (Width, Height) == (width, height) ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear;
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, filter);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(Name);
        gl.DeleteRenderbuffer(_pixels);
    }
}
