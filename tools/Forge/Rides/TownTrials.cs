/*
 * Lays copies of one town template in a row and rides along them, to find out whether the seams
 * between pieces can be felt. Measuring and limits come from SmoothnessTrials.Cruise.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Scenery.Towns;

namespace Korvalo.Forge.Rides;

/// <summary>Rides through towns, and over them.</summary>
public static class TownTrials
{
    /// <summary>
    /// Divided by the piece lengths this gives the counts in the trial names: 480 / 12 = 40 and 480
    /// / 20 = 24.
    /// </summary>
    private const float Length = 480f;

    public static readonly Trial[] All =
    [
        new("street of 40 pieces, 10 s at 90 km/h", "no hop over 1 cm, no drift", static bike => Cruise(bike, "street", 12f, 0f)),
        new("roofs of 24 houses side by side, 10 s at 90 km/h", "no hop over 1 cm, no drift", static bike => Cruise(bike, "house_day", 20f, 20f)),
    ];

    private static Outcome Cruise(TrialBike bike, string template, float length, float height)
    {
        TrialYard yard = bike.CreateYard();
        var piece = new AssetStore().Load<Template>($"templates/towns/{template}.json");
        for (float z = 0f; z < Length; z += length)
        {
            SceneObject thing = piece.Create();
            thing.Transform.Position = new Vector3(0f, 0f, z);
            // Buildings are shifted by half their 20 m spacing and lose their parapets, which
            // would otherwise stand in the way from roof to roof.
            if (thing.Get<BuildingGenerator>() is { } house)
            {
                thing.Transform.Position -= new Vector3(10f, 0f, 0f);
                house.GenerateParapet = false;
            }

            yard.Scene.Add(thing);
        }

        using TrialRide ride = TrialRide.Start(bike, new OpenRoad(Vector3.Zero, new Vector3(0f, 0f, 100f)), yard, new Vector3(0f, height, 5f));
        return SmoothnessTrials.Cruise(ride);
    }
}
