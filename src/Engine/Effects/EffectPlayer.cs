using System.Numerics;
using Engine.Animation;
using Engine.Rendering;

namespace Engine.Effects;

/// <summary>
/// Plays a recipe at its object's place, on game time: upright on a canvas, flat on a table or under a ball, as the recipe asks.
/// A child object that has the name of one of the recipe's sprites takes its place: it moves, turns, grows and fades like it.
/// </summary>
public sealed class EffectPlayer : SurfaceRenderer
{
    private readonly Stage stage = new();
    private readonly StampMeshes meshes = new();
    private Recipe? prepared;
    private (Recipe?, double, int) shown;
    private double? hiddenSince, end;

    public Recipe? Recipe { get; set; }

    /// <summary>Whether it starts whenever its object is switched on.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    public float Speed { get; set; } = 1;

    /// <summary>Where it stands, in the recipe's own seconds. It shows any moment without those before.</summary>
    [NotCopied]
    public double Seconds { get; set; }

    /// <summary>Also while the component is switched off: switched on again, it shows the moment that it has reached.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The effect has reached its end; one that loops only after <see cref="StopLooping"/>.</summary>
    public event Action? Ended;

    /// <summary>Starts from the beginning.</summary>
    public void Play()
    {
        (IsPlaying, Seconds, end, prepared) = (true, 0, null, null);
        hiddenSince = !IsActive && Object.IsActive ? Game.Clock.Now : null;
        stage.Trail.Clear();
        MoveReplacements();
    }

    /// <summary>Takes the effect away at once, without telling <see cref="Ended"/>.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Lets the present round be the last.</summary>
    public void StopLooping()
    {
        if (Recipe is not { Loop: { } loop } recipe) return;
        double round = recipe.Life - loop;
        end = Seconds <= recipe.Life ? recipe.Life : round > 0 ? recipe.Life + Math.Ceiling((Seconds - recipe.Life) / round) * round : Seconds;
    }

    public override void Draw(Camera camera, View view)
    {
        if (!IsPlaying || !Recipe.Exists()) return;
        Matrix4x4 toWorld = ToWorld(Recipe);
        if (shown != (Recipe, Seconds, Transform.Version))
        {
            shown = (Recipe, Seconds, Transform.Version);
            stage.Trail.Add(Seconds, toWorld, Recipe.Memory);
            stage.Stamps.Clear();
            Recipe.Show(stage, Seconds, 0, Matrix3x2.Identity);
            meshes.Build(stage.Stamps);
        }
        foreach ((Mesh mesh, Texture texture) in meshes.Parts) view.Calls.Add(Call(camera, mesh, toWorld, texture));
    }

    protected override void OnEnable()
    {
        if (hiddenSince is { } since) MoveOn(Game.Clock.Now - since);
        else if (PlaysAtOnce) Play();
        hiddenSince = null;
    }

    protected override void OnDisable() => hiddenSince = Object.IsActive ? Game.Clock.Now : null;

    protected override void OnFrame()
    {
        if (!IsPlaying || !Recipe.Exists()) return;
        MoveOn(Game.Clock.Delta);
        if (Seconds < (end ?? (Recipe.Loop == null ? Recipe.Life : double.PositiveInfinity))) return;
        IsPlaying = false;
        Ended?.Invoke();
    }

    protected override void OnLateFrame()
    {
        if (IsPlaying) MoveReplacements();
    }

    private void MoveReplacements()
    {
        if (!Recipe.Exists()) return;
        if (prepared != Recipe) stage.Replacements.Find(Transform, Recipe);
        prepared = Recipe;
        stage.Replacements.Move(Recipe.Phase(Seconds));
    }

    private void MoveOn(double gameSeconds) => Seconds += gameSeconds / Motion.GameSecondsPerSecond * Speed;

    /// <summary>Takes the recipe's pixels into the world.</summary>
    private Matrix4x4 ToWorld(Recipe recipe)
    {
        if (recipe.Unit == RecipeUnit.Canvas) return Transform.World;
        Matrix4x4 flat = Ground.Lay(1 / recipe.PixelsPerUnit);
        return flat * (recipe.Unit == RecipeUnit.Table ? Transform.World : Matrix4x4.CreateScale(Transform.Scale) * Matrix4x4.CreateTranslation(Transform.Position));
    }
}
