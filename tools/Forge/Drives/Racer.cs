/*
 * Holds the fixed field of racers and turns each into a rider and a profile. DriveMaker walks All
 * in order, calls CreateRider for the ride and CreateProfile for the name, flag and clothes. A
 * profile depends only on its number and the item table, so the same number gives the same person
 * again.
 */
using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Drives;

/// <summary>Somebody who has left a drive for those who come first: how he rides, on what, and who he is.</summary>
/// <param name="Upgrades">From 0 to 1.</param>
public sealed record Racer(Bike Bike, float Upgrades, float Pace, float StepSpeed)
{
    /// <summary>
    /// CreateProfile picks name, flag and IsMale from the same number. Both lists have 20 entries,
    /// so a name keeps its flag, and odd places are male: 43 gives place 3, Jonas with "de". A new
    /// entry in one list alone breaks these pairs.
    /// </summary>
    private static readonly string[] Names =
    [
        "Aino", "Mateo", "Noor", "Jonas", "Priya", "Wheelie Will", "Tomoko", "Bruno", "Sofia", "Mud Hen",
        "Emeka", "Lina", "Kickstart Kim", "Oskar", "Yara", "Pedro", "Zuzana", "Old Smokey", "Hannah", "Dmitar",
    ];

    private static readonly string[] Flags =
        ["fi", "mx", "nl", "de", "in", "us", "jp", "it", "es", "ie", "ng", "se", "kr", "no", "br", "pt", "cz", "gb", "at", "hr"];

    /// <summary>
    /// CreateRider keeps those strictly below Pace and adds 90 and 200. A Pace of 42 leaves 34, 26
    /// and 18, since 42 isn't below itself.
    /// </summary>
    private static readonly float[] FastChoices = [80f, 65f, 52f, 42f, 34f, 26f, 18f];

    /// <summary>From the slowest to the fastest, one on each bike.</summary>
    public static readonly Racer[] All =
    [
        new(Bike.Motocross, 0f, 42f, 16f),
        new(Bike.Trial, 0f, 46f, 20f),
        new(Bike.Scrambler, 0f, 50f, 25f),
        new(Bike.Monkey, 0f, 54f, 30f),
        new(Bike.DirtBike, 0f, 58f, 36f),
        new(Bike.Cruiser, 0f, 62f, 42f),
        new(Bike.Phantom, 0f, 66f, 48f),
        new(Bike.Scythe, 0f, 71f, 54f),
        new(Bike.Chopper, 0f, 77f, 60f),
        new(Bike.Rumbler, 0f, 85f, 60f),
        new(Bike.Ronin, 0f, 100f, 60f),
        new(Bike.Renegade, 0.1f, 200f, 60f),
        new(Bike.Falcon, 0.3f, 200f, 60f),
        new(Bike.Pathfinder, 0.5f, 200f, 60f),
        new(Bike.Drago, 0.75f, 200f, 60f),
        new(Bike.Havoc, 1f, 200f, 60f),
    ];

    public RiderKind CreateRider(BikeStatValues stats) => new("racer", stats, Pace, [.. FastChoices.Where(speed => speed < Pace), 90f, 200f], StepSpeed);

    /// <summary>Another rider for each number, dressed in what the shop sells.</summary>
    public static PlayerProfileSimple CreateProfile(AssetStore assets, int number)
    {
        var items = assets.Load<ItemDataAllSO>("data/items.json");
        var random = new Random(number);
        return new PlayerProfileSimple
        {
            Name = Names[number % Names.Length],
            Flag = Flags[number % Flags.Length],
            IsMale = number % 2 == 1,
            Items = [.. Enum.GetValues<ItemEquipmentSlot>().Select(slot => Choose(items.GetList(slot), random))],
        };
    }

    private static int Choose(List<SingleItemData> items, Random random)
    {
        // Each slot needs at least one item that isn't IAP exclusive, or the index below fails on
        // an empty list.
        List<SingleItemData> sold = items.FindAll(static item => !item.IsIapExclusive);
        return sold[random.Next(sold.Count)].ItemId;
    }
}
