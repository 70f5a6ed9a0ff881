using System.Numerics;
using GameFramework;

namespace Velk.Tests.Framework;

public sealed class BigNumberTests : GameTest
{
    [Theory]
    [InlineData("0", "0")]
    [InlineData("5", "0.05")]
    [InlineData("50", "0.50")]
    [InlineData("100", "1")]
    [InlineData("150", "1.50")]
    [InlineData("1234", "12.3")]
    [InlineData("10000", "100")]
    [InlineData("12345", "123")]
    [InlineData("123400", "1.23K")]
    [InlineData("100000", "1.00K")]
    [InlineData("12345600", "123K")]
    [InlineData("123456700", "1.23M")]
    [InlineData("-12345600", "-123K")]
    [InlineData("123456789012300", "1234B")]
    public void Amounts_are_written_short(string hundredths, string text)
    {
        BigNumExtension.SetBigNumSymbol(new() { [3] = "K", [6] = "M", [9] = "B" });
        Assert.Equal(text, BigInteger.Parse(hundredths).BigToString());
    }

    [Fact]
    public void Without_signs_there_is_no_text()
    {
        Assert.Equal("", new BigInteger(100).BigToString());
        Assert.EndsWith("大数据表未配置", Assert.Single(Log));
    }

    [Theory]
    [InlineData("1234", false, true, 123400)]
    [InlineData("12.9", true, false, 12)]
    [InlineData("12.9", false, false, 0)]
    [InlineData("", true, true, 0)]
    [InlineData("many", false, true, 0)]
    public void Texts_become_numbers(string text, bool cutDecimals, bool scale, int number) =>
        Assert.Equal(number, BigNumExtension.GetPowByString(text, cutDecimals, scale));

    [Theory]
    [InlineData(1000, 0.1, 100)]
    [InlineData(1000, -1.25, -1250)]
    [InlineData(1_000_000_000, 0.00001, 10_000)]
    [InlineData(3, 1e20, 3e20)]
    [InlineData(1000, double.NaN, 0)]
    public void Factors_count_as_they_are_written(long amount, double factor, double product)
    {
        Assert.Equal(new BigInteger(product), new BigInteger(amount).MulityWithFloat(factor));
        if (factor < 1e9) Assert.Equal(new BigInteger(product), new BigInteger(amount).MulityWithFloat((float)factor));
    }

    [Fact]
    public void Amounts_are_reckoned_with()
    {
        BigInteger amount = 123_400;
        Assert.Equal(3, amount.GetDigit());
        Assert.Equal(new BigInteger(float.MaxValue), BigInteger.One.MulityWithFloat(float.PositiveInfinity));
        Assert.Equal(61_700, amount.MulityWithTest(0.5f));
        Assert.Equal(1, BigInteger.Zero.MulityWithTest(5));
        Assert.Equal(49_360, amount.Division(2.5f));
        Assert.Throws<DivideByZeroException>(() => amount.Division(0f));
        Assert.Equal(151_290_000, amount.Pow(2));
        Assert.Equal(700, new BigInteger(5000).Pow(0.5f));
        Assert.Equal((0.3, 0.1), (BigNumExtension.MultiplyFloat(0.1, 3), BigNumExtension.ReductDouble(0.3, 0.2)));
    }

    [Theory]
    [InlineData(1, 4, 0.25)]
    [InlineData(0, 4, 0)]
    [InlineData(4, 0, 0)]
    [InlineData(1000, 2, 500)]
    [InlineData(1, 10_000_000_000, 1e-10)]
    public void One_amount_is_a_share_of_another(long a, long b, float share) => Assert.Equal(share, new BigInteger(a).Division(new BigInteger(b)));

    [Fact]
    public void Boosts_add_to_what_came_together_meanwhile()
    {
        Assert.Equal(1000, BigNumExtension.OfflineGain(100, 200, 10));
        Assert.Equal(2000, BigNumExtension.OfflineGain(100, 200, 10, new OfflineAdd { starTime = 0, endTime = 300, multiple = 10_000 }));
        Assert.Equal(1250, BigNumExtension.OfflineGain(100, 200, 10,
            new() { starTime = 150, endTime = 300, multiple = 5000 }, new() { starTime = 200, endTime = 300, multiple = 5000 }));
        Assert.Empty(Log);
        Assert.Equal(1000, BigNumExtension.OfflineGain(100, 200, 10, new OfflineAdd { starTime = 180, endTime = 120, multiple = 5000 }));
        Assert.Equal("离线增量收益结束时间不能小于开始时间", Assert.Single(Log));
    }
}
