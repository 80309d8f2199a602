using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>How a surface looks: a shader and the values that it reads by name.</summary>
public sealed class Material(string shader = "standard")
{
    private readonly Dictionary<string, Vector4> _values = [];
    private readonly Dictionary<string, Texture?> _textures = [];

    public string Name { get; set; } = "";

    /// <summary>Name of a shader in content/shaders.</summary>
    public string Shader { get; set; } = shader;

    public Blending Blending { get; set; }

    /// <summary>Draws both sides of each triangle.</summary>
    public bool IsTwoSided { get; set; }

    /// <summary>Later is drawn over earlier, among see-through surfaces.</summary>
    public int Order { get; set; }

    /// <summary>Grows with each change of a value.</summary>
    public int Version { get; private set; }

    /// <summary>The main colour, the value "_Color".</summary>
    public Colour Colour
    {
        get => GetColour("_Color", Colour.White);
        set => Set("_Color", value);
    }

    /// <summary>The main picture, the texture "_MainTex".</summary>
    public Texture? Texture
    {
        get => GetTexture("_MainTex");
        set => Set("_MainTex", value);
    }

    public IReadOnlyDictionary<string, Vector4> Values => _values;

    public IReadOnlyDictionary<string, Texture?> Textures => _textures;

    public bool Has(string property) => _values.ContainsKey(property) || _textures.ContainsKey(property);

    public void Set(string property, float value) => Set(property, new Vector4(value, 0f, 0f, 0f));

    public void Set(string property, Colour value) => Set(property, value.ToVector());

    public void Set(string property, Vector4 value)
    {
        _values[property] = value;
        Version++;
    }

    public void Set(string property, Texture? texture)
    {
        _textures[property] = texture;
        Version++;
    }

    public float GetFloat(string property, float missing = 0f) => _values.TryGetValue(property, out Vector4 value) ? value.X : missing;

    public Vector4 GetVector(string property, Vector4 missing = default) => _values.GetValueOrDefault(property, missing);

    public Colour GetColour(string property, Colour missing) =>
        _values.TryGetValue(property, out Vector4 value) ? new Colour(value.X, value.Y, value.Z, value.W) : missing;

    public Texture? GetTexture(string property) => _textures.GetValueOrDefault(property);

    /// <summary>A material of its own with the same shader and values.</summary>
    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, Blending = Blending, IsTwoSided = IsTwoSided, Order = Order };
        foreach ((string property, Vector4 value) in _values) copy._values[property] = value;
        foreach ((string property, Texture? texture) in _textures) copy._textures[property] = texture;
        return copy;
    }

    public override string ToString() => Name.Length > 0 ? Name : Shader;
}
