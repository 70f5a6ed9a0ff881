using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Text;
using Engine.Physics;
using Engine.Templates;
using Engine.Tests.Physics;

namespace Engine.Tests.Templates;

/// <summary>A whole table, written as a scene, plays a break: the road from content to rolling balls.</summary>
public sealed class TableFromTemplate(ITestOutputHelper output)
{
    private static string Scene()
    {
        var text = new StringBuilder("<scene><object name=\"Table\">");
        Prisms("Cloth", [SampleTable.Cloth()], -1.5f, -1, """friction="0.34" bounciness="0" bounceCombine="minimum" """);
        Prisms("Cushion", SampleTable.Cushions(), -1.5f, -0.55f, """friction="0.2" bounciness="0.6" """);
        Prisms("Wall", SampleTable.Walls(), -4, 1, """friction="0.2" bounciness="0" bounceCombine="minimum" """);
        text.Append("</object><object name=\"Balls\">");
        foreach (Vector3 place in SampleTable.Rack())
            text.Append(CultureInfo.InvariantCulture, $"""
                <object name="Ball" at="{place.X} {place.Y} {place.Z}" scale="0.35">
                  <SphereCollider><material friction="0.06" bounciness="0.96"/></SphereCollider>
                  <Body drag="0.2" constraints="position-y" maxAngularVelocity="150"/>
                </object>
                """);
        return text.Append("</object></scene>").ToString();

        void Prisms(string name, Vector2[][] outlines, float bottom, float top, string material)
        {
            foreach (Vector2[] outline in outlines)
            {
                string points = string.Join(", ", outline.Select(static point => string.Create(CultureInfo.InvariantCulture, $"{point.X} {point.Y}")));
                text.Append(CultureInfo.InvariantCulture, $"""
                    <object name="{name}">
                      <PrismCollider bottom="{bottom}" top="{top}" outline="{points}"><material {material}/></PrismCollider>
                    </object>
                    """);
            }
        }
    }

    [Fact]
    public void Plays_a_break_with_the_same_bits_each_time()
    {
        SceneTemplate scene = SceneTemplate.Read("Break", Scene(), new());
        Vector3[] first = Play();
        long start = Stopwatch.GetTimestamp();
        Vector3[] second = Play();
        output.WriteLine($"12 seconds of play took {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F0} ms");
        Assert.Equal(first, second);
        Assert.InRange(first.Zip(SampleTable.Rack()).Count(static pair => Vector3.Distance(pair.First, pair.Second) > 0.5f), 13, 16);

        Vector3[] Play()
        {
            using var game = new GameHost();
            game.Scenes.Register("Break", scene.Build);
            game.Scenes.Load("Break");
            List<Body> balls = game.Scenes.FindComponents<Body>();
            balls[0].AddImpulse(new(20.25f, 0, 0.1f));
            for (int frame = 0; frame < 12 * 60; frame++) game.Step();
            return [.. balls.Select(static ball => ball.Transform.Position)];
        }
    }
}
