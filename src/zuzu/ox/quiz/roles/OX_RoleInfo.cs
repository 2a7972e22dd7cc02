namespace Zuzu;

/// <summary>Who runs in the quiz.</summary>
public sealed class OX_RoleInfo
{
    /// <summary>0 for the child; the computer players count from 1.</summary>
    public int id;

    public string name = "";

    /// <summary>0 to 4.</summary>
    public int character;

    public Sex_Type sexType;
    public OXRoleType roleType;
}

public enum OXRoleType { player, ai }

public enum OXRoleSateType { idle, run, idleRun, jump, victory, defeated, stopRun, celebrate }
