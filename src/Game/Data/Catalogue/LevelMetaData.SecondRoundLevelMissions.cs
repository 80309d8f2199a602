namespace Korvalo.Game.Data.Catalogue;

public sealed partial class LevelMetaData
{
    /// <summary>
    /// What the second round of a level asks for, and its times in seconds. Catalogues and levels hold its fields by their names.
    /// </summary>
    public sealed class SecondRoundLevelMissions
    {
        public int FrontFlips;
        public int BackFlips;
        public int DoubleFlips;
        public int TripleFlips;

        /// <summary>In metres.</summary>
        public float WheelieDistance;

        /// <summary>The times are set by hand.</summary>
        public bool CustomTargetTime;

        public float ThreeStarTime;
        public float TwoStarTime;
        public float OneStarTime;

        /// <summary>Without any the level has no second round.</summary>
        public bool HasMissions => FrontFlips > 0 || BackFlips > 0 || DoubleFlips > 0 || TripleFlips > 0 || WheelieDistance > 0.01f;
    }
}
