/*
 * Feeds made-up frame times to a quality picker and checks the step it settles on. The time of a
 * frame depends on the step the picker has just chosen, so its choices act back on what it
 * measures.
 */
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Tests.Rendering;

public sealed class QualityPickerTests
{
    [Theory]
    [InlineData(0, 5, 1, 2, 3, 4, 5, 6)]
    [InlineData(5, 2, 6, 12, 17, 24, 30, 36)]
    [InlineData(5, 0, 40, 80, 120, 160, 200, 240)]
    [InlineData(0, 0, 5, 30, 60, 90, 120, 150)] // it tries the next step, once
    public void ItFindsAStepInTimeAndStaysThere(int from, int expected, params int[] millisecondsOfSteps)
    {
        // The numbers after the first two are the milliseconds a frame takes at steps 0 to 5. In
        // the last row step 0 takes 5 ms and step 1 takes 30, so trying step 1 has to end back at
        // 0.
        var picker = new QualityPicker(Quality.Steps[from]);
        Run(3000);
        Assert.Equal(expected, picker.Step);
        for (int i = 0; i < 50; i++)
        {
            Run(100);
            Assert.Equal(expected, picker.Step);
        }

        // Single stalls don't count.
        void Run(int frames)
        {
            for (int i = 0; i < frames; i++) picker.Note(i % 50 == 0 ? 500f : millisecondsOfSteps[picker.Step]);
        }
    }

    [Fact]
    public void ItRecoversSoonAfterOtherProgramsHaveEnded()
    {
        // At load 1 step 3 takes 12 ms and step 4 takes 25; at load 6 even step 0 takes 12.
        int[] milliseconds = [2, 4, 6, 12, 25, 30];
        var picker = new QualityPicker(Quality.Low);
        Run(600, load: 1f);
        Assert.Equal(3, picker.Step);
        Run(600, load: 6f);
        Assert.Equal(0, picker.Step);
        Run(600, load: 1f);
        Assert.Equal(3, picker.Step);

        void Run(int frames, float load)
        {
            for (int i = 0; i < frames; i++) picker.Note(milliseconds[picker.Step] * load);
        }
    }
}
