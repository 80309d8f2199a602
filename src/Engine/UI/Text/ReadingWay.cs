namespace Korvalo.Engine.UI.Text;

/// <summary>Which way a letter leads the eye.</summary>
internal enum ReadingWay : byte
{
    /// <summary>As the letters around it: spaces, signs, icons.</summary>
    Either,
    ToRight,
    ToLeft,

    /// <summary>To the right, but within writing to the left it doesn't end that.</summary>
    Number,
}
