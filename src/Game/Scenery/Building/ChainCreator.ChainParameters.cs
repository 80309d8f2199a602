using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Building;

public sealed partial class ChainCreator
{
    /// <summary>In metres.</summary>
    public sealed class ChainParameters
    {
        /// <summary>Of a link's wire.</summary>
        public float ChainThickness = 0.075f;

        /// <summary>Of one link.</summary>
        public float ChainLength = 0.5f;

        /// <summary>Of one link, between the middles of its wire.</summary>
        public float ChainWidth = 0.1f;

        /// <summary>Of the whole chain.</summary>
        public float Length = 20f;

        public Material? Material;

        /// <summary>The same in numbers that can be built.</summary>
        /// <param name="chains">How many of them are wanted.</param>
        internal ChainParameters ToSafe(SafeNumbers values, int chains = 1)
        {
            float mostLinks = MathF.Min(400f, 4000f / chains);
            float thickness = values.Keep(nameof(ChainThickness), ChainThickness, 0.005f, 2f);
            float link = values.Keep(nameof(ChainLength), ChainLength, 3f * thickness, 50f);
            return new ChainParameters
            {
                ChainThickness = thickness,
                ChainLength = link,
                ChainWidth = values.Keep(nameof(ChainWidth), ChainWidth, 0.5f * thickness, 50f),
                Length = values.Keep(nameof(Length), Length, 0f, mostLinks * (link - thickness)),
                Material = Material,
            };
        }
    }
}
