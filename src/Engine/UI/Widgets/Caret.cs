/*
 * Draws the caret bar and the selection of a text as quads over its label. Show hands over the
 * whole state and is needed after every change of it; OnFrame only flips the blinking, and
 * BuildMesh turns the state into quads at places found by LabelPlaces.
 */
using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>The blinking line of an input field, and the ground of what is selected.</summary>
internal sealed class Caret : Graphic
{
    private const float BlinkSeconds = 0.5f, Width = 3;
    private static readonly Color SelectionColor = new(0.35f, 0.6f, 1, 0.4f);

    private Label? label;
    private int caret, anchor;
    private double shownSince;
    private bool isWriting, isLit;

    public Caret() => TakesHits = false;

    public void Show(Label text, int caretIndex, int anchorIndex, bool writing)
    {
        (label, caret, anchor, isWriting, isLit) = (text, caretIndex, anchorIndex, writing, true);
        // Starting the blinking anew keeps the bar lit for the first half second after each move.
        shownSince = Game.Clock.RealNow;
        MarkDirty();
    }

    protected override void OnFrame()
    {
        // Even half seconds are lit: 0.7 s gives 1 and is dark, 1.2 s gives 2 and is lit.
        bool lit = (int)((Game.Clock.RealNow - shownSince) / BlinkSeconds) % 2 == 0;
        if (!isWriting || lit == isLit) return;
        isLit = lit;
        MarkDirty();
    }

    protected override void BuildMesh(Mesh mesh)
    {
        if (!isWriting || !label.Exists()) return;
        int start = Math.Min(caret, anchor), end = Math.Max(caret, anchor);
        // One quad for each line: a selection from 3 to 12 over a first line that ends at 8 gives
        // 3 to 8, drawn to the label's right edge, and 8 to 12.
        for (int line = LabelPlaces.LineOf(label, start); start < end; line++)
        {
            int lineEnd = line + 1 < label.Composed.Lines.Count ? Math.Min(end, label.Composed.Lines[line].End) : end;
            Vector2 from = LabelPlaces.PlaceOf(label, start);
            float right = lineEnd == end ? LabelPlaces.PlaceOf(label, end).X : label.Layout.Rect.Max.X;
            Add(mesh, from, right - from.X, LabelPlaces.HeightOf(label, start), SelectionColor);
            // Going on by at least one character lets the loop end even if a line's end does not
            // lie beyond start.
            start = Math.Max(lineEnd, start + 1);
        }
        if (!isLit) return;
        Vector2 place = LabelPlaces.PlaceOf(label, caret) - new Vector2(Width / 2, 0);
        Add(mesh, place, Width, LabelPlaces.HeightOf(label, caret), label.Color);
    }

    private static void Add(Mesh mesh, Vector2 foot, float width, float height, Color color) =>
        mesh.AddQuad(new(foot.X, foot.Y, width, height), new(0, 0, 1, 1), color.Packed);
}
