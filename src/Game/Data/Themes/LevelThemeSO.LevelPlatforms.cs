using Korvalo.Engine.Content;

namespace Korvalo.Game.Data.Themes;

public sealed partial class LevelThemeSO
{
    /// <summary>Platforms by size, each list with one for each <see cref="LevelPlatformType"/>.</summary>
    public sealed class LevelPlatforms
    {
        public List<Template> LevelStartPlatformTypesSmall = [];
        public List<Template> LevelStartPlatformTypesMedium = [];
        public List<Template> LevelGoalPlatformTypesSmall = [];
        public List<Template> LevelGoalPlatformTypesMedium = [];
        public List<Template> LevelCrowdPlatformTypesSmall = [];
        public List<Template> LevelCrowdPlatformTypesMedium = [];

        /// <summary>Stands for adverts, one for each size of platform.</summary>
        public List<Template> GadsmeTheaters = [];
    }
}
