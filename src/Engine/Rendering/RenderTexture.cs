namespace Korvalo.Engine.Rendering;

/// <summary>
/// A picture that cameras draw into and that surfaces and interfaces can show. Its pixels live on the graphics card;
/// their colours are multiplied with their opacity.
/// </summary>
public sealed class RenderTexture(string name, int width, int height) : Texture(name, width, height, [])
{
    /// <summary>Empties it and gives it another size, from the next drawing on.</summary>
    public void Resize(int width, int height)
    {
        if (width != Width || height != Height) Write(width, height, []);
    }
}
