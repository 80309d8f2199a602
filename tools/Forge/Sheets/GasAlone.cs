using Korvalo.Engine.Content;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Sheets;

/// <summary>Finds the stretches between checkpoints that are passed by whoever does nothing but hold the gas.</summary>
internal static class GasAlone
{
    /// <summary>Neighbouring ones as one, in metres from the start.</summary>
    public static List<(float From, float To)> FindStretches(AssetStore assets, string name)
    {
        using var level = new RiddenLevel(assets, name, BikeStatValues.Stock);
        CheckPoint[] checkpoints = [.. level.World.Scenes.GetAll<CheckPoint>().OrderBy(GetPlace)];
        float[] ends = [.. checkpoints.Select(GetPlace), level.GoalZ - 1f];
        var passed = new List<(float From, float To)>();
        for (int i = 0; i < ends.Length; i++)
        {
            float from = i == 0 ? 0f : ends[i - 1];
            if (i > 0) level.ComeBackAt(checkpoints[i - 1]);
            if (!new LevelRider(level, new PaceNotes(0f)) { Habit = Habit.GasAlone }.Ride(ends[i]).IsFinished) continue;
            if (passed.Count > 0 && passed[^1].To == from) passed[^1] = passed[^1] with { To = ends[i] };
            else passed.Add((from, ends[i]));
        }

        return passed;

        float GetPlace(CheckPoint checkpoint) => level.Straighten(checkpoint.Transform.Position).Z;
    }
}
