/*
 * Moves agents between a free and a working list and feeds them from a list of tasks sorted by
 * falling priority. Each Update advances the agents at work and frees those that are done, then
 * offers waiting tasks to free agents, then ages the agents still free; an agent freed in a pass
 * can thus take a task in the same pass. A task that leaves the pool, finished, removed or refused
 * with an error, gets its Clear called.
 */
namespace GameFramework;

/// <summary>
/// Tasks of one kind and the agents that work on them. Waiting tasks start by priority, equal ones as they came. An agent
/// without work is shut down after a while.
/// </summary>
public sealed class TaskPool<T> where T : TaskBase
{
    private const float LongestFreeTime = 300;

    private readonly GameFrameworkLinkedList<ITaskAgent<T>> free = new();
    private readonly GameFrameworkLinkedList<ITaskAgent<T>> working = new();
    private readonly GameFrameworkLinkedList<T> waiting = new();

    /// <summary>For the owner, who knows how many agents he wants.</summary>
    public int Capacity { get; set; } = 20;

    /// <summary>While set nothing moves, agents at work included.</summary>
    public bool Paused { get; set; }

    public int FreeAgentCount => free.Count;

    public int WorkingAgentCount => working.Count;

    public int TotalAgentCount => free.Count + working.Count;

    public int WaitingTaskCount => waiting.Count;

    public void AddAgent(ITaskAgent<T> agent)
    {
        if (agent == null) throw new GameFrameworkException("Task agent is invalid.");
        agent.Initialize();
        free.AddLast(agent);
    }

    public void AddTask(T task)
    {
        // Walks back past lower priorities only, so equal ones keep their order: with 5, 3, 3, 1
        // waiting, a new 3 goes in just before the 1.
        LinkedListNode<T>? at = waiting.Last;
        while (at != null && at.Value.Priority < task.Priority) at = at.Previous;
        if (at == null) waiting.AddFirst(task);
        else waiting.AddAfter(at, task);
    }

    /// <returns>False when no task has that number.</returns>
    public bool RemoveTask(int serialId)
    {
        if (FindWaiting(serialId) is { } node)
        {
            T task = node.Value;
            waiting.Remove(node);
            task.Clear();
            return true;
        }
        for (LinkedListNode<ITaskAgent<T>>? at = working.First; at != null; at = at.Next)
        {
            if (at.Value.Task?.SerialId != serialId) continue;
            // The node leaves the working list here, so the walk must stop and not go on to its
            // Next.
            End(at);
            return true;
        }
        return false;
    }

    public void RemoveAllTasks()
    {
        foreach (T task in waiting) task.Clear();
        waiting.Clear();
        while (working.First is { } agent) End(agent);
    }

    /// <summary>Moves a waiting task to the place of its new priority.</summary>
    public void ChangeTaskPriority(int serialId, int priority)
    {
        // An unchanged priority returns early, so the task keeps its place among its equals.
        if (FindWaiting(serialId) is not { } node || node.Value.Priority == priority) return;
        T task = node.Value;
        // Taken out and added again, because AddTask finds the place by priority. The task lands
        // behind those that already have the new priority, even if it came before them.
        waiting.Remove(node);
        task.Priority = priority;
        AddTask(task);
    }

    public bool HaveDownTask(int serialId)
    {
        foreach (ITaskAgent<T> agent in working)
            if (agent.Task?.SerialId == serialId) return true;
        return FindWaiting(serialId) != null;
    }

    /// <summary>Those at work first, then those that wait.</summary>
    public TaskInfo[] GetAllTaskInfos() =>
    [
        .. working.Select(agent => Info(agent.Task!, agent.Task!.Done ? TaskStatus.Done : TaskStatus.Doing)),
        .. waiting.Select(task => Info(task, TaskStatus.Todo)),
    ];

    public void Update(float elapse, float realElapse)
    {
        if (Paused) return;
        UpdateWorking(elapse, realElapse);
        StartWaiting();
        UpdateFree(elapse);
    }

    public void Shutdown()
    {
        // Has to come first: ending the tasks puts the working agents back in the free list, which
        // the loop then empties.
        RemoveAllTasks();
        while (free.First is { } agent) Dismiss(agent);
    }

    private void UpdateWorking(float elapse, float realElapse)
    {
        for (LinkedListNode<ITaskAgent<T>>? at = working.First; at != null;)
        {
            // Done is looked at before the agent's update, so a task that finishes during that
            // update is ended in the next pass. An agent that holds no task is freed as well.
            if (at.Value.Task is { Done: false })
            {
                at.Value.Update(elapse, realElapse);
                at = at.Next;
                continue;
            }
            LinkedListNode<ITaskAgent<T>> done = at;
            // Steps on before End removes the node, which loses its Next by that.
            at = at.Next;
            End(done);
        }
    }

    private void StartWaiting()
    {
        for (LinkedListNode<T>? at = waiting.First, next; at != null && free.First is { } agentNode; at = next)
        {
            next = at.Next;
            T task = at.Value;
            ITaskAgent<T> agent = agentNode.Value;
            free.Remove(agentNode);
            // The agent joins the working list before Start, so that Free can take it back by this
            // node whatever the answer is.
            LinkedListNode<ITaskAgent<T>> place = working.AddLast(agent);
            StartTaskStatus status = agent.Start(task);
            if (status != StartTaskStatus.CanResume) Free(place);
            // The task keeps its place and the next one is offered. The agent is free again by
            // now, so a single agent that has to wait for three tasks in turn is offered all three
            // in one pass.
            if (status == StartTaskStatus.HasToWait) continue;
            waiting.Remove(at);
            // Done and UnknownError end alike: no agent keeps the task, so it is cleared here and
            // not in End.
            if (status != StartTaskStatus.CanResume) task.Clear();
        }
    }

    private void UpdateFree(float elapse)
    {
        for (LinkedListNode<ITaskAgent<T>>? at = free.First, next; at != null; at = next)
        {
            next = at.Next;
            at.Value.FreeWaitTimes += elapse;
            // Counts game time across passes, and Free sets it back to 0 after work. With 100
            // seconds a pass, an idle agent is dismissed in the third.
            if (at.Value.FreeWaitTimes >= LongestFreeTime) Dismiss(at);
        }
    }

    private void End(LinkedListNode<ITaskAgent<T>> place)
    {
        // Read before Free, whose Reset makes the agent let go of the task.
        T? task = place.Value.Task;
        Free(place);
        task?.Clear();
    }

    private void Free(LinkedListNode<ITaskAgent<T>> place)
    {
        ITaskAgent<T> agent = place.Value;
        agent.Reset();
        agent.FreeWaitTimes = 0;
        working.Remove(place);
        free.AddLast(agent);
    }

    private void Dismiss(LinkedListNode<ITaskAgent<T>> place)
    {
        ITaskAgent<T> agent = place.Value;
        free.Remove(place);
        agent.Shutdown();
    }

    private LinkedListNode<T>? FindWaiting(int serialId)
    {
        // Searches from the back, so of two waiting tasks with one number the later in line is
        // found; null when there is none.
        LinkedListNode<T>? at = waiting.Last;
        while (at != null && at.Value.SerialId != serialId) at = at.Previous;
        return at;
    }

    private static TaskInfo Info(T task, TaskStatus status) => new(task.SerialId, task.Priority, status, task.Description);
}
