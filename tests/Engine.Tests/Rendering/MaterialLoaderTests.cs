/*
 * Writes a shader, a picture and a material file into a temporary folder, loads the material
 * through an asset store rooted there, and compares what it holds with the JSON. The same load has
 * to report the mistakes in the file without failing.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Tests.Rendering;

public sealed class MaterialLoaderTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly AssetStore _assets;

    public MaterialLoaderTests() => _assets = new AssetStore(_folder.Path, new ContentTypes(typeof(World).Assembly));

    [Fact]
    public void AFileGivesAllThatAMaterialHasAndItsMistakesAreNamed()
    {
        _folder.Write("shaders/net.glsl", "");
        // Two pixels of four bytes, red and then green, which have to come back from the loaded
        // texture unchanged.
        File.WriteAllBytes(Path.Combine(_folder.Path, "net.png"), Png(2, 1, [255, 0, 0, 255, 0, 255, 0, 255]));
        _folder.Write("materials/net.json", """
            {
              "shader": "net", "blending": "Cutout", "isTwoSided": true, "order": 3,
              "_Color": "#FF0000", "_Rough": 0.5, "_MainTex": "net.png", "_MainTex_ST": [2, 3, 0, 0.5],
              "oder": 4,
              "_Glow": {}
            }
            """);
        // Has to listen before the load, which is when the entries are made.
        using var log = new LogListener("materials/net.json");
        Material material = _assets.Load<Material>("materials/net.json");

        Assert.Equal(("net", Blending.Cutout, true, 3), (material.Shader, material.Blending, material.IsTwoSided, material.Order));
        Assert.Equal((new Colour(1f, 0f, 0f), 0.5f, new Vector4(2f, 3f, 0f, 0.5f)),
            (material.Colour, material.GetFloat("_Rough"), material.GetTiling("_MainTex")));
        Assert.Equal([255, 0, 0, 255, 0, 255, 0, 255], material.Texture!.Pixels);
        Assert.Equal(["materials/net.json:4", "materials/net.json:5"], log.Entries.Select(static entry => entry.Subject));
    }

    public void Dispose() => _folder.Dispose();

    private static byte[] Png(int width, int height, byte[] pixels)
    {
        using var file = new MemoryStream();
        PngWriter.Write(file, pixels, width, height);
        return file.ToArray();
    }
}
