/*
 * Turns a material's JSON file into a Material, one property at a time. Names that begin with "_"
 * become shader values, the others set traits of the material itself. Picture paths are only noted
 * in the material's Pictures while reading; GetNeeds names them as textures that the material
 * depends on, and Finish loads them and sets them under their property names. Both therefore rely
 * on the list that Read has filled.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Content.Reading;
using Korvalo.Engine.Maths;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Rendering;

/// <summary>
/// Reads { "shader": "textured", "blending": "Cutout", "isTwoSided": true, "order": 1, "_Color": "#F2A03D", "_MainTex": "textures/net.png" }.
/// What begins with "_" is a value for the shader: a colour, a number, up to four numbers, or the path of a picture.
/// </summary>
public sealed class MaterialLoader : AssetLoader<Material>
{
    /// <summary>
    /// Only feeds the spelling hints; the switch in ReadTrait decides what is accepted, so a new
    /// trait belongs in both.
    /// </summary>
    private static readonly string[] Traits = ["shader", "blending", "isTwoSided", "order"];

    public override IReadOnlyList<string> Endings => [".json"];

    public override IReadOnlyList<string> Folders => ["materials"];

    protected override Material Read(AssetFile file)
    {
        var values = new ValueReader(file.Store, file.Path);
        var material = new Material { Name = file.Name };
        // Without content the loop has nothing to do, and the material keeps its defaults, such as
        // the shader "standard".
        foreach (JProperty property in ContentText.Read(file)?.Properties() ?? [])
        {
            // Inside the loop, so that a bad value is reported and costs only its own property.
            try
            {
                if (property.Name.StartsWith('_')) ReadValue(material, property);
                else ReadTrait(material, property, file.Store);
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException)
            {
                values.Report(property, exception.Message);
            }
        }

        return material;
    }

    protected override Material CreateFallback(AssetFile file) => new() { Name = file.Name, Colour = new Colour(1f, 0f, 1f) };

    protected override IEnumerable<AssetReference> GetNeeds(Material asset) =>
        asset.Pictures.Select(static picture => new AssetReference(typeof(Texture), picture.Path));

    protected override void Finish(Material asset, AssetFile file)
    {
        foreach ((string property, string path) in asset.Pictures) asset.Set(property, file.Store.Load<Texture>(path));
    }

    private static void ReadTrait(Material material, JProperty property, AssetStore assets)
    {
        switch (property.Name)
        {
            // If the store lacks the shader, the guard fails and the next case throws, which
            // leaves the former shader in place.
            case "shader" when assets.Has($"shaders/{property.Value}.glsl"): material.Shader = (string)property.Value!; break;
            case "shader": throw new FormatException($"There is no shader \"{property.Value}\".");
            case "blending": material.Blending = Enum.Parse<Blending>((string)property.Value!); break;
            case "isTwoSided": material.IsTwoSided = (bool)property.Value; break;
            case "order": material.Order = (int)property.Value; break;
            case "note": break;
            default: throw new FormatException($"A material has no \"{property.Name}\".{Spelling.Suggest(property.Name, Traits)}");
        }
    }

    /// <summary>
    /// The constructor takes the first four numbers, so the zeros fill short lists: [0.5, 2]
    /// becomes (0.5, 2, 0, 0).
    /// </summary>
    private static Vector4 ReadVector(JArray numbers) => new([.. numbers.Select(static number => (float)number), 0f, 0f, 0f]);

    private static void ReadValue(Material material, JProperty property)
    {
        JToken json = property.Value;
        // An empty array or one of five numbers fails the second test and ends at the throw. Past
        // that only strings remain: "#F2A03D" is set at once as a colour, "textures/net.png" waits
        // in Pictures.
        if (json.Type is JTokenType.Integer or JTokenType.Float) material.Set(property.Name, (float)json);
        else if (json is JArray { Count: > 0 and <= 4 } numbers) material.Set(property.Name, ReadVector(numbers));
        else if (json.Type != JTokenType.String)
            throw new FormatException("A number, up to four numbers, a colour or the path of a picture is wanted.");
        else if (((string)json!).StartsWith('#')) material.Set(property.Name, Colour.FromHex((string)json!));
        else material.Pictures.Add((property.Name, (string)json!));
    }
}
