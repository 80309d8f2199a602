using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Fences;

/// <summary>A straight piece of wire fence with its poles. It leads ahead along z from its object. Lengths in metres.</summary>
public sealed class ChainLinkFence : SceneryBuilder, ISteady
{
    private const int MostPoles = 500;

    /// <summary>Has <see cref="RampData"/> on it, for what the poles are made of. None stands for the one of the whole game.</summary>
    public Template? RampDataPrefab;

    /// <summary>Of the wire, which isn't there without it.</summary>
    public Material? FenceMaterial;

    public float Length = 10f;
    public float Height = 5f;

    /// <summary>How often the picture repeats in each metre ahead.</summary>
    public float TilingX = 0.5f;

    /// <summary>How often the picture repeats in each metre upwards.</summary>
    public float TilingY = 0.5f;

    /// <summary>Without it there is only wire.</summary>
    public bool CreatePoles = true;

    public bool CreateTopPole;
    public bool CreateBottomPole;

    /// <summary>Braces that cross each other take the place of upright poles.</summary>
    public bool CreateCrossPoles;

    /// <summary>Upright ones, from end to end.</summary>
    public int NumberOfPoles = 3;

    public int NumberOfCrosses = 3;
    public float PoleWidth = 0.4f;

    /// <summary>How far upright poles rise above the wire.</summary>
    public float ExtraPoleHeight;

    public RampData.SupportStandMaterial Material = RampData.SupportStandMaterial.OverrideMaterial;

    /// <summary>Of the poles, where the choice is <see cref="RampData.SupportStandMaterial.OverrideMaterial"/>.</summary>
    public Material? OverridedMaterial;

    private RampData? RampData => RampDataPrefab?.Model.GetInChildren<RampData>(includeInactive: true) ?? GameData.Instance?.RampData;

    protected override void BuildParts(SafeNumbers values)
    {
        Vector3 along = Transform.Forward * values.Keep(nameof(Length), Length, 0.1f, 1000f);
        Vector3 up = Transform.Up * values.Keep(nameof(Height), Height, 0.1f, 1000f);
        ShowWire(along, up);
        if (!CreatePoles) return;

        float width = values.Keep(nameof(PoleWidth), PoleWidth, 0.01f, 10f);
        var poles = new Messi();
        foreach ((Vector3 from, Vector3 to) in GetPoles(Transform.Position - Transform.Right * (width + 0.01f), along, up, values))
            new BoxSegment(from, to, -Transform.Right, width) { WrapsTexture = true, DrawEnds = true }.AddTo(poles);
        Show(poles, "Poles", GetPoleMaterial());
    }

    private Material? GetPoleMaterial() =>
        Material == RampData.SupportStandMaterial.OverrideMaterial && OverridedMaterial is not null ? OverridedMaterial : RampData?.GetSupportStandMaterial(Material);

    private void ShowWire(Vector3 along, Vector3 up)
    {
        if (FenceMaterial is null) return;
        Vector2 size = new(along.Length() * TilingX, up.Length() * TilingY);
        Vector3 start = Transform.Position;
        var wire = new Messi
        {
            Vertices = [start, start + along, start + up, start + along + up],
            UVs = [Vector2.Zero, size with { Y = 0f }, size with { X = 0f }, size],
            Tris = [0, 2, 1, 2, 3, 1],
        };
        Show(wire, "Fence", FenceMaterial);
    }

    private IEnumerable<(Vector3 From, Vector3 To)> GetPoles(Vector3 start, Vector3 along, Vector3 up, SafeNumbers values)
    {
        if (CreateTopPole) yield return (start + up, start + up + along);
        if (CreateBottomPole) yield return (start, start + along);
        if (CreateCrossPoles)
        {
            int crosses = values.Keep(nameof(NumberOfCrosses), NumberOfCrosses, 0, MostPoles);
            for (int i = 0; i < crosses; i++)
            {
                Vector3 near = start + along * ((float)i / crosses), far = start + along * ((i + 1f) / crosses);
                yield return (near, far + up);
                yield return (near + up, far);
            }

            yield break;
        }

        int poles = values.Keep(nameof(NumberOfPoles), NumberOfPoles, 0, MostPoles);
        Vector3 higher = up + Transform.Up * values.Keep(nameof(ExtraPoleHeight), ExtraPoleHeight, 0f, 1000f);
        for (int i = 0; i < poles; i++)
        {
            Vector3 foot = start + along * (i / MathF.Max(1f, poles - 1f));
            yield return (foot, foot + higher);
        }
    }
}
