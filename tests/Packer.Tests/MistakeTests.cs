namespace Packer.Tests;

public sealed class MistakeTests : IDisposable
{
    private const string Languages = "zh_cn,zh_tw,en,ja,ko,fr,ge,po,ru,sp,It,Ma,Vi";

    private readonly Workshop workshop = new();

    public void Dispose() => workshop.Dispose();

    [Theory]
    [InlineData("templates/A.xml", "<rect>\n  <Bell/>\n</rect>", 2, "there is no component class Bell")]
    [InlineData("templates/A.xml", "<rect>\n  <image colr=\"#FFFFFF\"/>\n</rect>", 2, "Image has no colr")]
    [InlineData("templates/A.xml", "<image\n  sprite=\"ui/moon\"/>", 2, "there is no Sprite ui/moon")]
    [InlineData("templates/A.xml", "<rect>\n<caption key=\"Lamp\"/></rect>", 2, "there is no text Lamp")]
    [InlineData("templates/A.xml", "<object>\n<audioSource clip=\"Once/gong\"/></object>", 2, "there is no AudioClip Once/gong")]
    [InlineData("templates/A.xml", "<object>\n<Body mass=\"0\"/></object>", 1, "Body.Mass: ")]
    [InlineData("templates/A.xml", "<rect>\n<image layer=\"Moon\"/></rect>", 2, "there is no layer Moon")]
    [InlineData("resources/UI/A.xml", "<rect>\n  <Bell/>\n</rect>", 2, "there is no component class Bell")]
    [InlineData("scenes/A.xml", "<scene>\n<use template=\"Door\"/></scene>", 2, "there is no template Door")]
    [InlineData("clips/A.xml", "<clips>\n<clip name=\"Open\" seconds=\"1\">\n<effect at=\"0\" recipe=\"bang\"/></clip></clips>", 3, "recipe: there is no Recipe bang")]
    [InlineData("effects/a.txt", "unit: canvas\nlife: 1\n\n- sprite: moon\n", 4, "there is no picture 'moon'")]
    [InlineData("sounds/1001-a.txt", "level -28\n\nhit 0 contakt 0.5 modes 415:34\n", 3, "a layer 'hit' has no 'contakt'")]
    [InlineData("sounds/1001-a.txt", "level -28\nhit 0 modes 415:x\n", 2, "")]
    [InlineData("tables/01.txt", "name A\ncushion 1,2,3\n", 2, "'cushion 1,2,3' cannot be understood")]
    [InlineData("pictures/ui/a.svg", "<svg viewBox=\"0 0 9 9\">\n<g></svg>", 2, "")]
    [InlineData("cues/1001.txt", "# House cue.\nband fore moon FFFFFF\n", 2, "band: moon is no number")]
    [InlineData("cues/1001.txt", "tip\n\nmoon fore\n", 3, "moon: nobody knows how to paint that")]
    [InlineData("pictures/pictures.csv", "picture,use,slices,home,names,scale\nui/moon,,,,,\n", 2, "there is no picture ui/moon.svg")]
    [InlineData("config/MoonConfig.csv", "id\n1\n", 1, "the game has no table MoonConfig")]
    [InlineData("config/ChannelProcedureConfig.csv", "id,StartUI\n1,0\n2,0\n1,0\n", 4, "there is a row 1 already")]
    [InlineData("config/ChannelProcedureConfig.csv", "id,StartUI\n1,zero\n", 2, "StartUI: 'zero' is no whole number")]
    [InlineData("config/ChannelProcedureConfig.csv", "id,StartUI\n1\n", 2, "1 cells under 2 columns")]
    [InlineData("config/GlobalDataConfig.json", "{\n  \"LineLenth\": 2\n}\n", 2, "")]
    [InlineData("levels/eat-ball.csv", "Id,TN,ST,BNa,BP,ABP,BS,LT,BN,CA\n10001,12,6,0|3|2,\"(0,1,0)|(1,1,0)\",\"(1,1,0)\",5,1,0,\n", 2, "3 balls have 2 places")]
    [InlineData("levels/eat-ball.csv", "Id,TN,ST,BNa,BP,ABP,BS,LT,BN,CA\n10001,12,6,0|99,\"(0,1,0)|(1,1,0)\",\"(1,1,0)\",5,1,0,\n", 2, "there is no ball 99")]
    [InlineData("levels/eat-ball.csv", "Id,TN,ST,BNa,BP,ABP,BS,LT,BN,CA\n10001,12,6,0|3,\"(0,1,0)|(1,1)\",\"(1,1,0)\",5,1,0,\n", 2, "'(1,1)' is no place")]
    public void Each_mistake_is_told_with_its_place(string file, string text, int line, string problem)
    {
        workshop.Write(file, text);
        Assert.Contains(workshop.Pack().Mistakes,
            mistake => mistake.StartsWith($"{file.Replace('/', Path.DirectorySeparatorChar)}({line}): error CONTENT: {problem}"));
    }

    [Fact]
    public void A_sprite_is_named_with_its_atlas()
    {
        workshop.Draw("ui/moon", "#ffffff").Write("templates/A.xml", "<rect><image sprite=\"ui/moon\"/>\n<image sprite=\"moon\"/></rect>");
        Assert.EndsWith("A.xml(2): error CONTENT: there is no Sprite moon", Assert.Single(workshop.Pack().Mistakes));
    }

    [Fact]
    public void What_is_wrong_with_a_used_template_is_told_where_it_is_used()
    {
        workshop.Write("templates/Bell.xml", "<rect/>")
            .Write("templates/A.xml", "<rect>\n<use template=\"Bell\" outlet=\"a\"/>\n<use template=\"Bell\" outlet=\"a\"/></rect>");
        Assert.EndsWith("A.xml(3): error CONTENT: there are two outlets a", Assert.Single(workshop.Pack().Mistakes));
    }

    [Fact]
    public void Texts_come_in_all_languages_and_once()
    {
        string words = string.Join(',', Enumerable.Repeat("Go", 12));
        workshop.Write("texts/texts.csv",
            $"key,table,place,note,size,width,{Languages}\nA,LanguageConfig,,,40,400,{words},\nA,LanguageConfig,,,40,400,{words},Go\n");
        string[] mistakes = workshop.Pack().Mistakes;
        Assert.Contains(mistakes, mistake => mistake.EndsWith("texts.csv(2): error CONTENT: the text A is missing in Vi"));
        Assert.Contains(mistakes, mistake => mistake.EndsWith("texts.csv(3): error CONTENT: there is a text A already"));
    }

    [Theory]
    [InlineData("Level {0}", "Level", "has other places to fill than the English one")]
    [InlineData("Play", "Spiel!!", "has more than one exclamation mark")]
    [InlineData("Play", "Spiel's", "has the marks of a typewriter")]
    [InlineData("Cue", "Stock", "says cue without Queue")]
    public void Texts_are_read_as_a_patient_reader_would(string english, string german, string problem)
    {
        string[] cells = [.. Languages.Split(',')
            .Select(language => language switch { "ge" => german, "zh_cn" or "zh_tw" or "ja" => "球杆", "ko" => "큐", _ => english })];
        workshop.Write("texts/texts.csv",
            $"key,table,note,behind,lines,size,width,{Languages}\nA,LanguageConfig,,,,40,400,{string.Join(',', cells)}\n")
            .Write("texts/glossary.csv", $"term,use,{Languages}\ncue,,球杆,球杆,cue,球杆,큐,cue,Queue,cue,cue,cue,cue,cue,cue\n");
        Assert.Contains(workshop.Pack().Mistakes, mistake => mistake.EndsWith($"texts.csv(2): error CONTENT: A in ge {problem}"));
    }

    [Fact]
    public void One_run_tells_all_mistakes_and_the_next_tells_them_again()
    {
        workshop.Write("pictures/ui/a.svg", "<svg/>").Write("pictures/map/b.svg", "<svg/>")
            .Write("templates/A.xml", "<bell/>").Write("config/MoonConfig.csv", "id\n")
            .Write("templates/B.xml", "<rect>\n<image sprite=\"ui/moon\"/>\n<image layer=\"Moon\"/></rect>");
        Assert.Equal(6, workshop.Pack().Mistakes.Length);
        Assert.Equal(6, workshop.Pack().Mistakes.Length);
        Assert.False(File.Exists(Path.Combine(workshop.Bundles, "ABFiles.txt")));
    }
}
