using System.Numerics;
using Engine;
using Game;

namespace GameTests;

public class GaitTests
{
    /// <summary>Units for one pixel of a figure's parts.</summary>
    private const float Size = 0.34f;

    [Theory]
    [InlineData("Blade", "Shin", 38)]
    [InlineData("Rider", "LowerLeg", 53)]
    [InlineData("Rider3", "LowerLeg", 53)]
    [InlineData("Rider4", "LowerLeg", 53)]
    [InlineData("Rider5", "LowerLeg", 53)]
    public void A_standing_foot_of_a_runner_goes_back_as_fast_as_the_ground(string soldier, string shin, float length)
    {
        var figure = SkeletonReader.Read("Army/Soldiers/" + soldier, path => File.ReadAllText(Repository.Folder($"content/resources/{path}.skeleton")));
        var (run, rest) = (figure.Find("Run")!, figure.Find("Hit")!);
        var way = GeneralControl.RUN_SPEED * Clock.StepSeconds / Size;
        var legs = Enumerable.Range(0, rest.At(0).Length).Where(part => rest.At(0)[part].Picture is >= 0 and var picture && figure.Pictures[picture].EndsWith(shin));
        foreach (var leg in legs)
        {
            var feet = Enumerable.Range(0, run.FrameCount).Select(step => Foot(run.At(step * Clock.StepSeconds)[leg]) - Foot(rest.At(0)[leg])).ToArray();
            var steps = feet.Zip(feet.Skip(1)).Where(pair => pair.First.Y < 1 && pair.Second.Y < 1).Select(pair => pair.Second.X - pair.First.X).ToArray();
            Assert.NotEmpty(steps);
            Assert.All(steps, step => Assert.InRange(step, 0.9f * way, 1.1f * way));
        }

        Vector2 Foot(PartPose part) => new(part.X - length * part.YX, part.Y - length * part.YY);
    }
}
