using Korvalo.Engine.Content;
using Korvalo.Forge.Levels.Sections;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Forge.Levels;

/// <summary>What a designer writes of a level: its section list, from which "forge make" writes the level's file.</summary>
public sealed class LevelDesign : DataAsset
{
    public int Id;

    /// <summary>At most 20 characters.</summary>
    public string Name = "";

    public Theme Theme = Theme.Forest;
    public Difficulty Difficulty = Difficulty.Easy;
    public Weather Weather;

    /// <summary>
    /// Another look of the theme, as "mountain_autumn": the land's colours are in content/data/colours, sky, sun and fog in
    /// content/templates/air. Either can be missing.
    /// </summary>
    public string Look = "";

    /// <summary>Metres from the way down to ponds in low land, where the land has some; 0 for none.</summary>
    public float Ponds;

    /// <summary>Another one gives other surroundings.</summary>
    public int Seed = 1;

    /// <summary>What its second round asks for; without any it has none. The times come from measured rides.</summary>
    public LevelMetaData.SecondRoundLevelMissions? Tricks;

    /// <summary>What is ridden, from start to goal. Start and goal themselves are added.</summary>
    public List<Section> Sections = [];

    /// <summary>
    /// Up to three challenges, easiest first, each of rules that hold together. A time limit of 0 becomes the time for three stars.
    /// </summary>
    public List<List<LevelChallenge>> Challenges = [];
}
