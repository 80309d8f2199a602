using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Data.Catalogue;

public sealed partial class LevelChallengeAssetLibraryUI
{
    public sealed class ChallengeDataUI
    {
        /// <summary>For designers.</summary>
        public string TypeString = "";

        public LevelChallengeType Type;
        public Texture? Sprite;

        /// <summary>The name of the icon that is shown where there is no picture.</summary>
        public string Icon = "Challenge";

        public string Title = "";
        public string Description = "";
        public string DeathMessage = "";

        /// <summary>The picture for a level's challenge: where that asks for a bike, the bike.</summary>
        public Texture? GetSprite(LevelData data, int challengeSet)
        {
            if (Type != LevelChallengeType.SpecificBike) return Sprite;
            return BikeDataManager.Instance!.GetBikeDataForBike(data.GetChallengeBike(challengeSet)).BikeSprite;
        }
    }
}
