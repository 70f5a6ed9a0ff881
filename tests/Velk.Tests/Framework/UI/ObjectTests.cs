using System.Numerics;
using Engine.Rendering;
using Engine.Templates;
using Engine.UI;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Framework.UI;

public sealed class ObjectTests : GameTest
{
    private sealed class Row : BaseItem
    {
        public List<string> Steps { get; } = [];
        public SceneObject Thing => gameObject;

        protected override void InitializeComponent() => Steps.Add($"active {gameObject.Active}, {Get<Label>("Title")?.Text}");
        protected override void OnBound() => Steps.Add("bound");
        public override void Refresh() => Steps.Add("refreshed");
    }

    private static SceneObject Build(string xml) => Template.Read("UI/Rows/Sample", xml, GameWords.Vocabulary).Build();

    [Fact]
    public void Widgets_are_found_by_the_names_of_their_outlets()
    {
        var row = new Row();
        row.InstantiateNoNewItem(Build("""<rect scale="3"><image outlet="Icon"><rect name="Frame"/></image><label outlet="Title" text="Ada"/></rect>"""));
        Assert.Equal((Vector3.One, "Rows/Row"), (row.transform.LocalScale, row.UIPath.Replace("UI/", "Rows/")));
        Assert.Same(row.Get("Icon"), row.Get<Image>("Icon").Object);
        Assert.Same(row.Get("Icon").Layout, row.Get<LayoutRect>("Icon"));
        Assert.Null(row.Get<Button>("Icon"));
        Assert.Same(row.rectTransform.Find("Icon/Frame"), row.GetComponen<LayoutRect>("Frame", row.Get("Icon")));
        Assert.Null(row.GetComponen<Image>("Icon/Frame"));
        Assert.Empty(Log);

        Assert.Null(row.Get<Image>("Icno"));
        Assert.Null(row.GetComponen<Image>("Icno"));
        Assert.Equal(["未找到GameObject对象,请在UIOutlet中设置:Icno", "父对象[Sample],子路径[Icno]下未找到[Image]类型的对象"], Log.Select(line => line[(line.IndexOf(']') + 1)..]));
    }

    [Fact]
    public void A_row_is_a_copy_with_widgets_of_its_own()
    {
        SceneObject list = Build("""
            <rect scale="2">
              <rect outlet="Sample" at="10 20" scale="0"><UIOutlet/><label outlet="Title" text="Ada"/></rect>
            </rect>
            """);
        SceneObject sample = list.Transform.Find("Sample")!.Object;
        Row[] rows = [new(), new()];
        rows[0].Instantiate(sample, list.Transform);
        rows[1].Instantiate(sample.Need<IUIoutlet>(), list.Transform);
        rows[1].Get<Label>("Title").Text = "Ben";
        Assert.Equal(["Ada", "Ada", "Ben"], list.GetAllBelow<Label>().Select(label => label.Text));
        Assert.Equal((new Vector2(10, 20), Vector3.One), (rows[0].rectTransform.AnchoredPosition, rows[0].transform.LocalScale));
        Assert.Equal(["active True, Ada", "bound"], rows[0].Steps);

        SceneObject gone = rows[0].Thing;
        List<Row> all = [.. rows];
        all.Dispose();
        Assert.Empty(all);
        Assert.False(gone.Exists());
        Assert.Equal([sample.Transform], list.GetChildrenTransform());
    }

    [Fact]
    public void Two_outlets_of_one_name_are_a_mistake_and_so_is_none()
    {
        SceneObject thing = new("thing", layout: true);
        var row = new Row();
        Assert.Throws<InvalidOperationException>(() => row.Bind(thing));
        thing.Add<UIOutlet>().OutletInfos.AddRange([new() { Name = "A" }, new() { Name = "A" }]);
        Assert.Contains("two outlets 'A'", Assert.Throws<InvalidOperationException>(() => row.Bind(thing)).Message);
        Assert.Empty(row.Steps);
    }

    [Fact]
    public void Hidden_objects_stay_active_and_have_no_size()
    {
        var row = new Row();
        row.SetVisible(false);
        row.Bind(Build("""<rect><image outlet="Icon"/><label outlet="Title"/></rect>"""));
        Assert.Equal((Vector3.Zero, true), (row.transform.LocalScale, row.gameObject.Active));
        row.HideAllObject();
        row.ShowObject(row.Get("Icon"));
        Assert.Equal((Vector3.One, Vector3.Zero), (row.Get("Icon").Transform.LocalScale, row.Get("Title").Transform.LocalScale));
    }

    [Theory]
    [InlineData(5, 3, "a b c", "1 1 1 0 0", "")]
    [InlineData(2, 4, "a b", "1 1", "c d")]
    [InlineData(2, 0, "", "0 0", "")]
    public void A_list_shows_as_many_rows_as_it_has_data(int rows, int data, string refreshed, string active, string created)
    {
        List<Row> items = [.. Enumerable.Range(0, rows).Select(_ => new Row())];
        foreach (Row row in items) row.Bind(Build("<rect/>"));
        List<string> datas = [.. new[] { "a", "b", "c", "d" }.Take(data)], shown = [], made = [];
        UIUtils.RefreshList(items, datas, (_, text) => shown.Add(text), made.Add);
        Assert.Equal((refreshed, created), (string.Join(' ', shown), string.Join(' ', made)));
        Assert.Equal(active, string.Join(' ', items.Select(row => row.gameObject.Active ? 1 : 0)));
        UIUtils.RefreshList<Row, string>(items, ["a", "b", "c", "d", "e"], null, null);
        Assert.All(items, row => Assert.True(row.gameObject.Active));
    }

    [Fact]
    public void Code_without_a_class_for_an_object_finds_its_outlets_too()
    {
        var outlets = new OutletObjects(Build("""<rect><image outlet="PictureRect"/></rect>"""));
        Assert.NotNull(outlets.GetComponen<Image>("PictureRect"));
        Assert.Null(outlets.GetComponen<Image>("FooterRect"));
        Assert.Null(new OutletObjects(new("bare")).GetSceneObject("PictureRect"));
        Assert.Equal(
            ["在[Sample]未找到GameObject对象,请在UIOutlet中设置:FooterRect", "[bare]对象未挂载Outlet组件", "在[bare]未找到GameObject对象,请在UIOutlet中设置:PictureRect"],
            Log.Select(line => line[(line.IndexOf(']') + 1)..]));
        Assert.Null(new OutletObjects(null).GetSceneObject("PictureRect"));
        outlets.Dispose();
        Assert.Null(outlets.GetSceneObject("PictureRect"));
    }

    [Fact]
    public void Parts_of_a_model_have_names()
    {
        var model = Build("""
            <object>
              <ModelOutlet><OutletInfos><info nodeName="tip" transform="Tip"/></OutletInfos></ModelOutlet>
              <object name="Tip"><SpriteRenderer/></object>
            </object>
            """).Clone().Need<ModelOutlet>();
        Assert.Same(model.Transform.Find("Tip"), model.GetNode("tip"));
        Assert.NotNull(model.GetComponent<SpriteRenderer>("tip"));
        Assert.Null(model.GetComponent<SpriteRenderer>("butt"));
    }
}
