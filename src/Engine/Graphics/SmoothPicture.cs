using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>A picture with several samples for each pixel, from which smooth edges are mixed.</summary>
sealed class SmoothPicture(GL gl) : IDisposable
{
    /// <summary>Drivers may have fewer, or no memory for so many.</summary>
    const uint MostSamples = 4;

    uint framebuffer, color, depth;
    int width, height, roomAcross, roomUp;

    /// <summary>Room that was made for a larger picture is kept: cameras take turns.</summary>
    public void Begin(int width, int height)
    {
        (this.width, this.height) = (width, height);
        if (width > roomAcross || height > roomUp) MakeRoom(Math.Max(width, roomAcross), Math.Max(height, roomUp));
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
    }

    public void CopyTo(uint target)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, target);
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);
    }

    /// <summary>Takes over what the target shows already.</summary>
    public void CopyFrom(uint target)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, target);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, framebuffer);
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(framebuffer);
        gl.DeleteRenderbuffer(color);
        gl.DeleteRenderbuffer(depth);
        framebuffer = 0;
    }

    void MakeRoom(int across, int up, uint samples = MostSamples)
    {
        if (framebuffer != 0) Dispose();
        (roomAcross, roomUp) = (across, up);
        framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        color = Attach(InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0, samples);
        depth = Attach(InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment, samples);
        if (samples > 0 && gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            MakeRoom(across, up, samples / 2);
    }

    uint Attach(InternalFormat format, FramebufferAttachment place, uint samples)
    {
        uint buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples, format, (uint)roomAcross, (uint)roomUp);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }
}
