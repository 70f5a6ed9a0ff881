using GameFramework;
using TaskStatus = GameFramework.TaskStatus;

namespace Velk.Tests.Framework;

public sealed class TaskPoolTests
{
    private readonly TaskPool<Job> pool = new();

    [Fact]
    public void Tasks_start_by_priority_and_agents_work_again()
    {
        Agent first = Add(new Agent()), second = Add(new Agent());
        foreach ((int id, int priority) in (ReadOnlySpan<(int, int)>)[(1, 1), (2, 5), (3, 5), (4, 3)]) pool.AddTask(new(id, priority));
        Assert.Equal("2 3 4 1", Waiting);
        pool.Update(1, 1);
        Assert.Equal((2, 3, "4 1"), (first.Task!.SerialId, second.Task!.SerialId, Waiting));
        pool.ChangeTaskPriority(1, 9);
        pool.ChangeTaskPriority(2, 0);
        Assert.Equal("1 4", Waiting);
        Job done = first.Task;
        done.Done = true;
        Assert.Equal([TaskStatus.Done, TaskStatus.Doing, TaskStatus.Todo, TaskStatus.Todo], pool.GetAllTaskInfos().Select(info => info.Status));
        pool.Update(1, 1);
        Assert.Equal((0, 1, "4", 1), (done.SerialId, first.Task!.SerialId, Waiting, second.Updates));
        Assert.True(pool.HaveDownTask(1) && pool.HaveDownTask(4) && !pool.HaveDownTask(2));
        Assert.True(pool.RemoveTask(4) && pool.RemoveTask(1) && !pool.RemoveTask(1));
        Assert.Equal((1, 1, 0), (pool.FreeAgentCount, pool.WorkingAgentCount, pool.WaitingTaskCount));
        pool.Shutdown();
        Assert.Equal((0, true, true), (pool.TotalAgentCount, first.IsShutDown, second.IsShutDown));
    }

    [Fact]
    public void What_cannot_start_now_keeps_its_place_and_what_is_done_at_once_is_gone()
    {
        Add(new Agent { Answer = task => task.SerialId switch { 1 => StartTaskStatus.HasToWait, 2 => StartTaskStatus.Done, _ => StartTaskStatus.UnknownError } });
        for (int id = 1; id <= 4; id++) pool.AddTask(new(id, 0));
        pool.Update(1, 1);
        Assert.Equal(("1", 1), (Waiting, pool.FreeAgentCount));
        Assert.Equal("Task agent is invalid.", Assert.Throws<GameFrameworkException>(() => pool.AddAgent(null!)).Message);
    }

    [Fact]
    public void An_agent_without_work_is_dismissed_after_a_while()
    {
        Agent agent = Add(new Agent());
        pool.Update(299.9f, 1);
        pool.Paused = true;
        pool.Update(1000, 1);
        Assert.False(agent.IsShutDown);
        pool.Paused = false;
        pool.Update(0.1f, 1);
        Assert.Equal((true, 0), (agent.IsShutDown, pool.TotalAgentCount));
    }

    private string Waiting => string.Join(' ', pool.GetAllTaskInfos().Where(info => info.Status == TaskStatus.Todo).Select(info => info.SerialId));

    private Agent Add(Agent agent)
    {
        pool.AddAgent(agent);
        return agent;
    }

    private sealed class Job : TaskBase
    {
        public Job(int id, int priority) => Initialize(id, priority, null);
    }

    private sealed class Agent : ITaskAgent<Job>
    {
        public Func<Job, StartTaskStatus> Answer { get; init; } = _ => StartTaskStatus.CanResume;
        public int Updates { get; private set; }
        public bool IsShutDown { get; private set; }
        public float FreeWaitTimes { get; set; }
        public Job? Task { get; private set; }

        public void Initialize() { }

        public StartTaskStatus Start(Job task)
        {
            Task = task;
            return Answer(task);
        }

        public void Update(float elapse, float realElapse) => Updates++;

        public void Reset() => Task = null;

        public void Shutdown() => IsShutDown = true;
    }
}
