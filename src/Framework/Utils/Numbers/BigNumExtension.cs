using System.Globalization;
using System.Numerics;

namespace GameFramework;

/// <summary>Reckons with amounts of any size and writes them short, such as 1.23K. An amount is kept in hundredths.</summary>
public static class BigNumExtension
{
    private const int Hundred = 100;
    private const int ShortLength = 4;
    private const int WholeAmountDigits = 5;

    private static readonly PerGame<Units> units = new(static () => new([], 0));

    /// <summary>Sets the signs that stand for thousands, millions and so on.</summary>
    /// <param name="symbols">The signs in their order; the first key says how many digits each step has.</param>
    public static void SetBigNumSymbol(Dictionary<int, string> symbols) => units.Value = new([.. symbols.Values], symbols.Keys.FirstOrDefault());

    /// <summary>The whole number that a text holds; 0 when it holds none.</summary>
    /// <param name="scale">Whether it becomes an amount.</param>
    public static BigInteger GetPowByString(string? text, bool scale) =>
        BigInteger.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out BigInteger number) ? number * (scale ? Hundred : 1) : 0;

    /// <param name="cutDecimals">Whether the text may have decimals, which are dropped.</param>
    /// <inheritdoc cref="GetPowByString(string?, bool)"/>
    public static BigInteger GetPowByString(string? text, bool cutDecimals, bool scale) =>
        GetPowByString(cutDecimals ? text?.Split('.')[0] : text, scale);

    /// <summary>The power of ten that the amount reaches.</summary>
    public static int GetDigit(this BigInteger amount) => Digits(BigInteger.Abs(amount) / Hundred).Length - 1;

    /// <summary>Multiplies by exactly the number that the factor is written as.</summary>
    public static BigInteger MulityWithFloat(this BigInteger amount, float factor)
    {
        factor = Math.Clamp(factor, float.MinValue, float.MaxValue);
        return Multiply(amount, Plain(factor.ToString(CultureInfo.InvariantCulture), factor));
    }

    /// <inheritdoc cref="MulityWithFloat(BigInteger, float)"/>
    public static BigInteger MulityWithFloat(this BigInteger amount, double factor)
    {
        factor = Math.Clamp(factor, double.MinValue, double.MaxValue);
        return Multiply(amount, Plain(factor.ToString(CultureInfo.InvariantCulture), factor));
    }

    /// <summary>Multiplies by a factor of seven decimals; never answers 0 but at least a hundredth.</summary>
    public static BigInteger MulityWithTest(this BigInteger amount, float factor)
    {
        const int Unit = 10_000_000;
        BigInteger product = amount * new BigInteger(factor * Unit) / Unit;
        return product.IsZero ? 1 : product;
    }

    /// <summary>What share the amount is of another one, roughly; 0 when either is 0.</summary>
    public static float Division(this BigInteger a, BigInteger b)
    {
        if (a.IsZero || b.IsZero) return 0;
        BigInteger inverse = b * Hundred / a;
        return inverse.IsZero ? (float)(a / b) : Hundred / (float)inverse;
    }

    /// <param name="divisor">Counts with two decimals.</param>
    public static BigInteger Division(this BigInteger amount, float divisor) => amount * Hundred / new BigInteger(divisor * Hundred);

    /// <summary>Raises the whole part of an amount to a power, by its first three digits.</summary>
    public static BigInteger Pow(this BigInteger amount, float n)
    {
        string digits = Digits(amount / Hundred);
        string first = digits.PadRight(3, '0')[..3].Insert(1, ".");
        float exponent = (digits.Length - 1) * n;
        int whole = (int)exponent;
        float factor = MathF.Pow(float.Parse(first, CultureInfo.InvariantCulture), n) * MathF.Pow(10, exponent - whole);
        return BigInteger.Pow(10, whole).MulityWithFloat(factor) * Hundred;
    }

    /// <summary>The amount in about three digits and the sign of its size.</summary>
    public static string BigToString(this BigInteger amount)
    {
        (string[] symbols, int step) = units.Value;
        if (symbols.Length == 0)
        {
            CLog.Warning("大数据表未配置");
            return "";
        }
        if (amount.IsZero) return "0";
        if (amount.Sign < 0) return "-" + BigToString(-amount);

        int length = Digits(amount).Length;
        bool isLarge = length > step + 2;
        string digits = isLarge ? Digits(amount / Hundred) : amount.ToString("D3", CultureInfo.InvariantCulture);
        int steps = isLarge ? Math.Min((digits.Length - 1) / step, symbols.Length) : 0;
        int point = isLarge ? digits.Length - steps * step : digits.Length - 2;

        string text = digits.Insert(point, ".");
        text = text[..Math.Min(text.Length, Math.Max(ShortLength, point))];
        if (length <= WholeAmountDigits && text.TrimEnd('0').EndsWith('.')) text = text.TrimEnd('0');
        return text.TrimEnd('.') + (isLarge ? symbols[steps - 1] : "");
    }

    /// <summary>What came together from one second to another.</summary>
    /// <param name="rate">The usual gain of a second.</param>
    public static BigInteger OfflineGain(int start, int end, BigInteger rate, params OfflineAdd[] boosts)
    {
        const int Whole = 10_000;
        BigInteger added = 0;
        foreach (OfflineAdd boost in boosts)
        {
            if (start >= boost.endTime || boost.starTime >= end) continue;
            if (boost.starTime < boost.endTime)
                added += ((BigInteger)Math.Min(end, boost.endTime) - Math.Max(start, boost.starTime)) * rate * boost.multiple;
            else Log.Warning("离线增量收益结束时间不能小于开始时间");
        }
        return ((BigInteger)end - start) * rate + added / Whole;
    }

    /// <summary>Multiplies as one does on paper, without the rounding of binary fractions.</summary>
    public static double MultiplyFloat(double a, double b) => (double)((decimal)a * (decimal)b);

    /// <summary>Subtracts as one does on paper, without the rounding of binary fractions.</summary>
    public static double ReductDouble(double a, double b) => (double)((decimal)a - (decimal)b);

    private static string Digits(BigInteger number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>The factor without a power of ten: a large one with two decimals, a small one with all it has.</summary>
    private static string Plain(string text, double factor) =>
        text.Contains("E-") ? decimal.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture)
        : text.Contains('E') ? factor.ToString("F2", CultureInfo.InvariantCulture)
        : text;

    private static BigInteger Multiply(BigInteger amount, string factor)
    {
        int point = factor.IndexOf('.');
        int decimals = point < 0 ? 0 : factor.Length - point - 1;
        return amount * GetPowByString(factor.Replace(".", ""), scale: false) / BigInteger.Pow(10, decimals);
    }

    private sealed record Units(string[] Symbols, int Step);
}
