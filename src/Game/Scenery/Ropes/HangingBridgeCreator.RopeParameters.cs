using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ropes;

public sealed partial class HangingBridgeCreator
{
    /// <summary>What the planks hang from. Lengths in metres.</summary>
    public sealed class RopeParameters
    {
        /// <summary>Two ropes below the planks, without which there are no others.</summary>
        public bool CreateRopes = true;

        /// <summary>Where those run: 0 at the ends of the planks, 0.5 in the middle.</summary>
        public float RopePositionFromEdge01 = 0.1f;

        public float Width = 0.2f;

        /// <summary>The least distance from bend to bend.</summary>
        public float Accuracy = 1f;

        /// <summary>Two ropes to hold on to.</summary>
        public bool CreateSideRopes = true;

        /// <summary>Above the planks.</summary>
        public float SideRopeHeight = 1.5f;

        /// <summary>How far they are beside the planks.</summary>
        public float SideRopeOutsideAmount = 0.5f;

        /// <summary>Ropes from those down to the planks.</summary>
        public bool CreateVerticalSideRopes;

        public float VerticalSideRopeWidth = 0.1f;
        public float VerticalSideRopeDistance = 3f;
        public Material? RopeMaterial;

        /// <summary>A pole at each corner, which the ropes at the sides are tied to.</summary>
        public bool CreatePoles = true;

        public float PoleHeight = 2f;
        public float PoleWidth = 0.5f;

        /// <summary>Without it the game's own beams serve.</summary>
        public Material? PoleMaterial;

        /// <summary>The same in numbers that can be built.</summary>
        internal RopeParameters ToSafe(SafeNumbers values)
        {
            var safe = (RopeParameters)MemberwiseClone();
            safe.RopePositionFromEdge01 = values.Keep(nameof(RopePositionFromEdge01), RopePositionFromEdge01, 0f, 1f);
            safe.Width = values.Keep(nameof(Width), Width, 0.001f, 10f);
            safe.Accuracy = values.Keep(nameof(Accuracy), Accuracy, 0f, 1000f);
            safe.SideRopeHeight = values.Keep(nameof(SideRopeHeight), SideRopeHeight, 0.1f, 100f);
            safe.SideRopeOutsideAmount = values.Keep(nameof(SideRopeOutsideAmount), SideRopeOutsideAmount, -10f, 100f);
            safe.VerticalSideRopeWidth = values.Keep(nameof(VerticalSideRopeWidth), VerticalSideRopeWidth, 0.001f, 10f);
            safe.VerticalSideRopeDistance = values.Keep(nameof(VerticalSideRopeDistance), VerticalSideRopeDistance, 0.2f, 1000f);
            safe.PoleHeight = values.Keep(nameof(PoleHeight), PoleHeight, 0f, 1000f);
            safe.PoleWidth = values.Keep(nameof(PoleWidth), PoleWidth, 0.01f, 10f);
            return safe;
        }
    }
}
