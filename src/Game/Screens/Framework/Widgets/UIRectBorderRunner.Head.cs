using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Widgets;

public sealed partial class UIRectBorderRunner
{
    /// <param name="head">What runs. It belongs to the element whose border it runs along.</param>
    /// <param name="trail">Its particles begin where it is. It stands in the middle of that element.</param>
    public sealed class Head(Transform? head, ParticleImage? trail = null)
    {
        public Transform? head = head;
        public ParticleImage? trail = trail;
    }
}
