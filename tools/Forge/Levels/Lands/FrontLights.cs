using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Lamps behind the camera for lands where it is dark, so that all that faces it is lit. Over pits they hang higher, where bikes fly.</summary>
internal static class FrontLights
{
    /// <param name="distance">Metres from one to the next.</param>
    public static void Add(LevelDraft draft, Colour colour, float intensity, float distance = 18f)
    {
        const float reach = 19f, angle = 40f, wide = 10f, flight = 5f;
        float height = 0f;
        bool isOverPit = false;
        for (float z = draft.StartOfLand; z < draft.EndOfLand; z += isOverPit ? distance * 0.6f : distance)
        {
            isOverPit = draft.Pits.Any(pit => pit.To - pit.From > wide && pit.From - wide < z && z < pit.To + wide);
            height = draft.HeightAt(z) ?? height;
            float up = isOverPit ? flight : 0f;
            var light = new SceneObject("Front light")
            {
                Components = { new Lamp { Colour = colour, Intensity = intensity, Reach = reach + up, Angle = angle } },
            };
            light.Transform.SetLocalPose(new Vector3(8.5f, height + up + 7f, z), Rotations.Look(new Vector3(-8.5f, -7f, 0.6f), Vector3.UnitY));
            draft.Add(light);
        }
    }
}
