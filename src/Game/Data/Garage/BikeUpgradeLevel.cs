using Newtonsoft.Json;

namespace Korvalo.Game.Data.Garage;

/// <summary>
/// How far one bike is upgraded. Its stage says how far its stats can rise, and all of them have to be there for the next stage.
/// Saves hold its fields by their names.
/// </summary>
public sealed class BikeUpgradeLevel
{
    public const int LEVELS_PER_STAGE = 5;
    public const int MAX_STAGE = 4;
    public const int MAX_STAT_LEVEL = 20;
    public const int UPGRADES_PER_STAGE = 20;

    public int Stage;
    public int Acceleration;
    public int Rotation;
    public int TopSpeed;
    public int Jump;

    [JsonIgnore]
    public bool IsUpgraded => HasStageUpgrade || GetLevelsAsList().Exists(static level => level > 0);

    [JsonIgnore]
    public bool HasStageUpgrade => Stage > 0;

    [JsonIgnore]
    public bool IsFullyUpgraded => Stage >= MAX_STAGE && HaveAllReached(MAX_STAT_LEVEL);

    [JsonIgnore]
    public int StatCapForStage => GetStatCapForStage(Stage);

    /// <summary>The level that stats can reach in a stage.</summary>
    public static int GetStatCapForStage(int stage) => Math.Clamp((stage + 1) * LEVELS_PER_STAGE, 0, MAX_STAT_LEVEL);

    public bool CanUpgradeStat(BikeStats type) => Enum.IsDefined(type) && Stage < MAX_STAGE && GetLevelForStat(type) < StatCapForStage;

    public bool CanUpgradeStage() => Stage < MAX_STAGE && HaveAllReached(StatCapForStage);

    /// <summary>Raises a stat by one level. Whether it can rise is for the caller to ask.</summary>
    public void Upgrade(BikeStats type)
    {
        switch (type)
        {
            case BikeStats.Acceleration: Acceleration++; break;
            case BikeStats.Rotation: Rotation++; break;
            case BikeStats.TopSpeed: TopSpeed++; break;
            case BikeStats.Jump: Jump++; break;
        }
    }

    public void UpgradeStage()
    {
        if (CanUpgradeStage()) Stage++;
    }

    public int GetLevelForStat(BikeStats type) => type switch
    {
        BikeStats.Acceleration => Acceleration,
        BikeStats.Rotation => Rotation,
        BikeStats.TopSpeed => TopSpeed,
        BikeStats.Jump => Jump,
        _ => 0,
    };

    public void SetAllToLevel(int level)
    {
        Acceleration = Rotation = TopSpeed = Jump = level;
        Stage = level / LEVELS_PER_STAGE;
    }

    /// <summary>As <see cref="SetAllToLevel"/>, but what is higher stays.</summary>
    public void SetAllToLevelComparison(int level)
    {
        Acceleration = Math.Max(Acceleration, level);
        Rotation = Math.Max(Rotation, level);
        TopSpeed = Math.Max(TopSpeed, level);
        Jump = Math.Max(Jump, level);
        Stage = Math.Max(Stage, level / LEVELS_PER_STAGE);
    }

    /// <summary>In the order of <see cref="BikeStats"/>.</summary>
    public List<int> GetLevelsAsList() => [Acceleration, Rotation, TopSpeed, Jump];

    private bool HaveAllReached(int level) => Acceleration >= level && Rotation >= level && TopSpeed >= level && Jump >= level;
}
