using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Fitting;

public sealed partial class StretchToDirectionUI
{
    /// <summary>What an element asks for, in shares of the parent.</summary>
    public sealed class StretchData
    {
        public RectTransform? Rect;

        /// <summary>Only the way between them counts, as its width.</summary>
        public Vector2 XMinMax;

        /// <summary>Its lower and its upper edge.</summary>
        public Vector2 YMinMax;

        /// <summary>Up and down to its neighbours.</summary>
        public bool StretchYWhenPossible = true;

        /// <summary>Into the gap that it stands in. Only the last element that may do so does.</summary>
        public bool StretchXWhenPossible;
    }
}
