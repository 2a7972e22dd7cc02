namespace Workshop;

/// <summary>One kind of content: names the jobs that turn what authors wrote into files of a bundle.</summary>
public interface IStep
{
    IEnumerable<Job> Plan(Sources sources);
}
