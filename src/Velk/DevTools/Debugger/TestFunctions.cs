using Engine.UI;

namespace NewVelk;

/// <summary>Functions that testers start by a button, each with the text that they typed.</summary>
internal sealed class TestFunctions
{
    private readonly List<(string Name, Action<string> Function)> functions = [];
    private string text = "1";

    /// <summary>Takes each function once.</summary>
    public void Add(string name, Action<string> function)
    {
        if (functions.Exists(one => one.Function == function)) Log.Error("当前已经注册过 " + function.Method.Name);
        else functions.Add((name, function));
    }

    public void Rename(Action<string> function, string name) => Rename(functions.FindIndex(one => one.Function == function), name);

    /// <summary>Renames the first one of that name.</summary>
    public void Rename(string name, string newName) => Rename(functions.FindIndex(one => one.Name == name), newName);

    public void Clear() => functions.Clear();

    public void Draw(Gui gui)
    {
        gui.Label("输入对应的数值 多数据用空格分开");
        text = gui.TextField(text);
        gui.Label("选择测试功能");
        int clicked = gui.Choice(-1, functions.ConvertAll(static one => one.Name), perLine: 2);
        if (clicked >= 0) functions[clicked].Function(text);
    }

    private void Rename(int at, string name)
    {
        if (at >= 0) functions[at] = functions[at] with { Name = name };
    }
}
