/*
 * Passes reads through to the source and subtracts the bytes each one delivers from a ration that
 * the reader sets beforehand; until it is set it is 0, so the first byte already fails.
 */
namespace Korvalo.Backend.Client;

/// <summary>Reads another stream, and breaks off when more comes than its reader is ready for.</summary>
internal sealed class RationedStream(Stream source) : Stream
{
    /// <summary>In bytes.</summary>
    public long Ration { get; set; }

    public override bool CanRead => true;

    public override bool CanSeek => false;

    public override bool CanWrite => false;

    public override long Length => throw new NotSupportedException();

    public override long Position
    {
        get => throw new NotSupportedException();
        set => throw new NotSupportedException();
    }

    public override int Read(byte[] buffer, int offset, int count) => Take(source.Read(buffer, offset, count));

    public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) =>
        Take(await source.ReadAsync(buffer, cancellationToken));

    public override void Flush()
    {
    }

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    /// <summary>
    /// The bytes have left the source before they are counted, so a read that fails loses them.
    /// With a ration of 10, a read of 6 leaves 4; 4 more still pass, but 5 make it -1 and throw. It
    /// stays below zero, so even an empty read throws until the ration is set anew.
    /// </summary>
    private int Take(int bytes) => (Ration -= bytes) >= 0 ? bytes : throw new IOException("More comes than anybody has asked for.");
}
