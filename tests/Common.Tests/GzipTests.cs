using System.Text;
using Korvalo.Common.Packing;

namespace Korvalo.Common.Tests;

public sealed class GzipTests
{
    [Fact]
    public void PackedDataHasTheSameHeaderEverywhereAndComesBack()
    {
        byte[] data = Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("Zoë rides. ", 10_000)));
        byte[] packed = Gzip.Compress(data);
        Assert.Equal("1F8B0800000000000003", Convert.ToHexString(packed.AsSpan(0, 10)));
        Assert.Equal(data, Gzip.Decompress(packed));
    }

    [Fact]
    public void NothingIsPackedAsAnEmptyPacket()
    {
        byte[] packed = Gzip.Compress([]);
        Assert.Equal(20, packed.Length);
        Assert.Empty(Gzip.Decompress(packed));
    }

    [Theory]
    [InlineData("cut short")]
    [InlineData("nothing")]
    [InlineData("one byte changed")]
    [InlineData("no packet")]
    [InlineData("too large")]
    public void WhatIsDamagedOrTooLargeIsRefused(string what)
    {
        byte[] packed = Gzip.Compress(new byte[100_000]);
        if (what == "cut short") packed = packed[..^20];
        if (what == "one byte changed") packed[^6] ^= 1;
        if (what == "nothing") packed = [];
        if (what == "no packet") packed = [1, 2, 3];
        Assert.ThrowsAny<InvalidDataException>(() => Gzip.Decompress(packed, what == "too large" ? 99_999 : 100_000));
    }
}
