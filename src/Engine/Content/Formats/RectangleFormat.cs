/*
 * Stores a rectangle as exactly four numbers without names, so Read and Write must keep to the
 * same order of x, y, width and height.
 */
using Korvalo.Engine.Maths;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

internal sealed class RectangleFormat : ContentFormat<Rectangle>
{
    public override Rectangle Read(JToken json)
    {
        float[] parts = NumberList.Read(json, 4, 4, "[x, y, width, height]");
        return new Rectangle(parts[0], parts[1], parts[2], parts[3]);
    }

    public override JToken Write(Rectangle value) => NumberList.Write(value.X, value.Y, value.Width, value.Height);
}
