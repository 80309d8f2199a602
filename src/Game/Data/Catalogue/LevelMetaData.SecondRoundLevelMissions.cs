using System.Globalization;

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

        /// <summary>"2 back flips, 20 m wheelie".</summary>
        public string Describe()
        {
            (int Count, string Name)[] flips = [(FrontFlips, "front flip"), (BackFlips, "back flip"), (DoubleFlips, "double flip"), (TripleFlips, "triple flip")];
            IEnumerable<string> parts = flips.Where(static flip => flip.Count > 0).Select(static flip => flip.Count == 1 ? $"1 {flip.Name}" : $"{flip.Count} {flip.Name}s");
            return string.Join(", ", WheelieDistance > 0.01f ? parts.Append(string.Create(CultureInfo.InvariantCulture, $"{WheelieDistance:0.#} m wheelie")) : parts);
        }
    }
}
