namespace NewVelk.UI.MainMenu;

/// <summary>Lays the cards of all boxes side by side: two in a row, an odd one on top.</summary>
internal static class CardPlaces
{
    private const float Size = 0.89f, Seconds = 0.5f;
    private const float Pitch = 380, RowPitch = 564, FirstRow = 124;

    public static void Spread(IReadOnlyList<CueCardItem> cards)
    {
        int rows = (cards.Count + 1) / 2, missing = cards.Count % 2;
        for (int i = 0; i < cards.Count; i++)
        {
            int place = i + missing, row = place / 2;
            bool isAlone = missing == 1 && row == 0;
            var to = new Vector3(isAlone ? 0 : (place % 2 - 0.5f) * Pitch, rows == 1 ? 0 : FirstRow - row * RowPitch, 0);
            cards[i].ShowAt(to, Size, Seconds);
        }
    }
}
