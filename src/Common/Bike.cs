namespace Korvalo.Common;

/// <summary>The bike models. Saves, drives and content hold the numbers.</summary>
public enum Bike
{
    Null = 0,
    Motocross = 1,
    Trial = 2,
    Scrambler = 3,
    Monkey = 4,
    DirtBike = 5,
    Cruiser = 6,
    Phantom = 7,
    Scythe = 8,
    Chopper = 9,
    Rumbler = 10,
    Ronin = 11,
    Renegade = 12,
    Falcon = 13,
    Pathfinder = 14,
    Drago = 15,
    Havoc = 16,
}
