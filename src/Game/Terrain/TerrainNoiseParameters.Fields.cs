/*
 * Copies, describes and limits the terrain numbers by walking the public instance fields through
 * reflection, so CopyFrom and Describe take in a new field by themselves. ToSafe fills a new
 * object and leaves this one as it is.
 */
using System.Reflection;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Terrain;

public sealed partial class TerrainNoiseParameters
{
    /// <summary>Numbers above 1 make exaggerated land, but only so far.</summary>
    private const float Largest = 10f;

    private static readonly FieldInfo[] Fields = typeof(TerrainNoiseParameters).GetFields(BindingFlags.Public | BindingFlags.Instance);

    public void CopyFrom(TerrainNoiseParameters other)
    {
        foreach (FieldInfo field in Fields) field.SetValue(this, field.GetValue(other));
    }

    /// <summary>All its numbers, for noticing changes.</summary>
    internal string Describe() => string.Join(',', Fields.Select(field => field.GetValue(this)));

    /// <summary>A copy that land can be built with.</summary>
    internal TerrainNoiseParameters ToSafe(SafeNumbers values)
    {
        var safe = new TerrainNoiseParameters();
        foreach (FieldInfo field in Fields)
        {
            object? value = field.GetValue(this);
            // Only floats are limited here; other values are copied as they stand, so a new whole
            // number needs its own line below.
            if (value is float number && field.Name != nameof(WindDirection)) value = values.Keep(field.Name, number, 0f, Largest);
            field.SetValue(safe, value);
        }

        // Replaces the copied angle, which may be negative or far above 10: up to 100 turns either
        // way.
        safe.WindDirection = values.Keep(nameof(WindDirection), WindDirection, -36000f, 36000f);
        safe.Iterations = values.Keep(nameof(Iterations), Iterations, 0, 1_000_000);
        safe.PlateCount = values.Keep(nameof(PlateCount), PlateCount, 0, 1000);
        return safe;
    }
}
