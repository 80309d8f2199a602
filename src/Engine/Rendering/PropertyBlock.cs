using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>
/// Values and pictures that shaders read by name. One of its own on a <see cref="Drawable"/> overrides the material there.
/// Where a picture "_X" lies on a surface is the value "_X_ST": tiling in x and y, offset in z and w.
/// </summary>
public class PropertyBlock
{
    private readonly Dictionary<string, PropertyValue> _values = [];
    private readonly Dictionary<string, Texture?> _textures = [];

    /// <summary>Grows with each change of a value.</summary>
    public int Version { get; private set; }

    public bool IsEmpty => _values.Count == 0 && _textures.Count == 0;

    /// <summary>Each value and each picture that is set.</summary>
    public IEnumerable<string> Names => _values.Keys.Concat(_textures.Keys);

    public bool Has(string property) => _values.ContainsKey(property) || _textures.ContainsKey(property);

    public void Set(string property, float value) => Set(property, new PropertyValue(new Vector4(value, 0f, 0f, 0f), IsColour: false));

    public void Set(string property, Vector4 value) => Set(property, new PropertyValue(value, IsColour: false));

    public void Set(string property, Colour value) => Set(property, new PropertyValue(value.ToVector(), IsColour: true));

    public void Set(string property, Texture? texture)
    {
        if (_textures.TryGetValue(property, out Texture? old) && old == texture) return;
        _textures[property] = texture;
        Version++;
    }

    public float GetFloat(string property, float missing = 0f) =>
        _values.TryGetValue(property, out PropertyValue value) ? value.Value.X : missing;

    public Vector4 GetVector(string property, Vector4 missing = default) =>
        _values.TryGetValue(property, out PropertyValue value) ? value.Value : missing;

    public Colour GetColour(string property, Colour missing = default) =>
        _values.TryGetValue(property, out PropertyValue value) ? new Colour(value.Value.X, value.Value.Y, value.Value.Z, value.Value.W)
            : missing;

    public Texture? GetTexture(string property) => _textures.GetValueOrDefault(property);

    /// <summary>Tiling (x, y) and offset (z, w) of a picture.</summary>
    public Vector4 GetTiling(string texture) => GetVector(texture + "_ST", new Vector4(1f, 1f, 0f, 0f));

    public void SetTiling(string texture, Vector2 tiling, Vector2 offset) => Set(texture + "_ST", new Vector4(tiling, offset.X, offset.Y));

    /// <summary>Takes over all that another one holds, and nothing else stays.</summary>
    public void CopyFrom(PropertyBlock other)
    {
        _values.Clear();
        _textures.Clear();
        foreach ((string property, PropertyValue value) in other._values) _values[property] = value;
        foreach ((string property, Texture? texture) in other._textures) _textures[property] = texture;
        Version++;
    }

    public void Clear()
    {
        if (IsEmpty) return;
        _values.Clear();
        _textures.Clear();
        Version++;
    }

    internal bool TryGetForShader(string property, out Vector4 value)
    {
        bool isSet = _values.TryGetValue(property, out PropertyValue found);
        value = isSet ? found.ForShader : default;
        return isSet;
    }

    internal bool TryGetTexture(string property, out Texture? texture) => _textures.TryGetValue(property, out texture);

    private void Set(string property, PropertyValue value)
    {
        if (_values.TryGetValue(property, out PropertyValue old) && old == value) return;
        _values[property] = value;
        Version++;
    }
}
