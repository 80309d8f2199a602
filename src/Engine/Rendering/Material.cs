using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>How a surface looks: a shader and the values that it reads by name.</summary>
public sealed class Material(string shader = "standard") : PropertyBlock
{
    private static int lastId;

    /// <summary>A number that no other material of this run has.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    public string Name { get; set; } = "";

    /// <summary>Name of a shader in content/shaders.</summary>
    public string Shader { get; set; } = shader;

    public Blending Blending { get; set; }

    /// <summary>Draws both sides of each triangle.</summary>
    public bool IsTwoSided { get; set; }

    /// <summary>Later is drawn over earlier, among see-through surfaces.</summary>
    public int Order { get; set; }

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

    /// <summary>The pictures that its file names, by the value that each belongs to.</summary>
    internal List<(string Property, string Path)> Pictures { get; } = [];

    /// <summary>A material of its own with the same shader and values.</summary>
    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, Blending = Blending, IsTwoSided = IsTwoSided, Order = Order };
        copy.CopyFrom(this);
        return copy;
    }

    public override string ToString() => Name.Length > 0 ? Name : Shader;
}
