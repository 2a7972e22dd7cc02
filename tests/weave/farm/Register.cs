namespace Farm;

public static class Register
{
    public static int Fields;
}
