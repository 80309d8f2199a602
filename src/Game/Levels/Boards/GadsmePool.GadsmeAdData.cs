using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Boards;

public sealed partial class GadsmePool
{
    /// <summary>A board, on a stand or waiting for one.</summary>
    public sealed class GadsmeAdData(SceneObject board, GadsmePlacement banner, int templateIndex, bool isVideo)
    {
        public SceneObject Board { get; } = board;

        public GadsmePlacement Banner { get; } = banner;

        /// <summary>Which of the templates it was made from.</summary>
        public int TemplateIndex { get; } = templateIndex;

        public bool IsVideo { get; } = isVideo;

        /// <summary>It has had a picture at least once.</summary>
        public bool IsFilled => AdFilledEvents > 0;

        public bool IsInUse { get; set; }

        public int AdFilledEvents { get; set; }

        public int AdFailedEvents { get; set; }
    }
}
