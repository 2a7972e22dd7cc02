using Tests.App;
using Zuzu;

namespace Tests.Zuzu;

/// <summary>Expressions, conditions and blanks, and the check of the tables.</summary>
public sealed class QuestionRulesTest
{
    [Theory]
    [InlineData("2+3*4", 14)]
    [InlineData("10-3-2", 5)]
    [InlineData("25 - (3+7)", 15)]
    [InlineData("7/2*2+7%2", 7)]
    [InlineData("3--05", 8)]
    [InlineData("1+2>=3 && !(4<>4) || 0", 1)]
    [InlineData("2<1 || 3==4", 0)]
    [InlineData("a+1", null)]
    [InlineData("(1+2", null)]
    [InlineData("1 2", null)]
    [InlineData("4/0", null)]
    [InlineData("", null)]
    public void ExpressionsAreOfWholeNumbers(string expression, int? value)
    {
        if (value == null)
            Assert.Throws<FormatException>(() => Arithmetic.Value(expression));
        else
            Assert.Equal(value, Arithmetic.Value(expression));
    }

    [Theory]
    [InlineData("[a_1_2];[b_1_2]", "", "", "", "1+2=3 2+2=4 1+1=2 2+1=3")]
    [InlineData("[a_1_2];[a_5_5];[b_0_0]", "", "", "", "1+0=1 2+0=2 5+0=5")]
    [InlineData("[a_1_1];[b_1_2];[b_7_8]", "", "", "", "1+8=9 1+1=2 1+2=3 1+7=8")]
    [InlineData("[a_1_2];[b_0_a]", "", "", "", "1+1=2 2+2=4 1+0=1 2+0=2 2+1=3")]
    [InlineData("[a_12_12];[b_0_a]", "", "", "", "12+1=13 12+0=12")] // a bound reads one character
    [InlineData("[a_1_3];[b_3_a]", "", "", "", "3+3=6")] // a question without a value for b is dropped
    // without a test the range of the result does not count
    [InlineData("[a_4_4]", "[b_1_3]", "", "[c_0_0]", "4+1=5 4+2=6 4+3=7")]
    [InlineData("[a_4_5]", "[b_1_9]", "b>a", "[c_0_11]", "4+5=9 5+6=11 4+6=10 4+7=11")]
    [InlineData("", "", "", "", "")]
    public void ABankHasEveryQuestionThatItsConditionsAllow(string first, string second, string test,
        string results, string questions)
    {
        var row = new QuestionAttribute
        {
            Qbank_form = "a+b=c", Qbank_formula = "a+b", Qbank_numX = "c",
            Qbank_condition_1 = first, Qbank_condition_2 = second, Qbank_condition_3 = test, Qbank_ansCondition = results,
        };
        Assert.Equal(questions, string.Join(' ', QuestionBank.WorkOut(row).list_questionInfo.Select(each => each.str_question)));
    }

    [Theory]
    [InlineData("a+b=c", "3+15=18", "a:3_b:15_c:18", "b", "15", new[] { 2, 3 })]
    [InlineData("a+a+a=b", "12+12+12=36", "a:12_b:36", "a", "121212", new[] { 0, 1, 3, 4, 6, 7 })]
    [InlineData("d÷a=b%c", "17÷5=3%2", "a:5_b:3_c:2_d:17", "c", "2", new[] { 7 })]
    public void BlanksCoverEveryDigitOfTheirLetter(string form, string sum, string values,
        string blank, string digits, int[] places)
    {
        var question = new QuestionBank()
            .SetQuestionEmpty(new() { str_form = form, str_question = sum, str_num = values, str_emptys = blank });
        Assert.Equal(digits, string.Concat(question.list_strAns));
        Assert.Equal(places, question.list_emptyIndexs);
    }

    [Theory]
    [InlineData("QuestionBank", "5001,,a+b=c,a*b,c,[a_3_3];[b_3_3],,,,c,,0,0", "3+3=9 is false")]
    [InlineData("QuestionBank", "5001,,d÷a=b%c,a*b+c,d,[a_2_2];[b_1_1];[c_2_2],,,,b,,0,0", "4÷2=1%2 is false")]
    [InlineData("QuestionBank", "5001,,a-b=c,a-b,c,[a_1_1];[b_2_2],,,,c,,0,0", "negative")]
    [InlineData("QuestionBank", "5001,,a+b=c,a+b,c,[a_1_1];[b_2_a],,,,c,,0,0", "no question")]
    [InlineData("QuestionBank", "5001,,a+b=c,a+x,c,[a_1_1];[b_1_1],,,,c,,0,0", "'1+x' is no expression")]
    [InlineData("QuestionBank", "5001,,a+b=c,a+b,c,[a_1_1];[b_1],,,,c,,0,0", "'[b_1]' is no range")]
    [InlineData("QuestionBank", "5001,,a+b=c,a+b,c,[a_500_500];[b_500_500],,,,c,,0,0", "longer than 11")]
    [InlineData("QuestionBank", "5001,,a+b=c,a+b,c,[a_50_50];[b_50_50],,,,c,,1,0", "two digits")]
    [InlineData("QuestionBank", "5001,,a+b=c,a+b,c,[a_1_1];[b_1_1],,,,e,,0,0", "the blank 'e'")]
    [InlineData("QuestionBank", "5001,,a+b=c,a+b,c,[a_1_1];[b_1_1],,,,c,1101,0,0", "no panel 1101")]
    [InlineData("QuestionBank", "7,,a+b=c,a+b,c,[a_1_1];[b_1_1],,,,c,,0,0", "begin at 1001")]
    [InlineData("RankQuestion", "12,1001_9999", "no bank 9999")]
    [InlineData("RankQuestion", "12,1001,,1|10|1", "no level of rivals 10")]
    [InlineData("RankQuestion", "5,,,,1003", "that carry")]
    [InlineData("RankQuestion", "8,,,,2002", "that borrow")]
    [InlineData("HeroInfo", "6,2,3,1001_1077,2001", "no skill 1077")]
    [InlineData("PK_Questions", "9,0,0,1,1,1001_s903,5,10,4_9,70", "no bank s903")]
    [InlineData("PK_Questions", "9,0,0,1,1,1001/1002,5,10,4_9,70", "each group")]
    [InlineData("PK_Questions", "9,0,0,1,1,1001|1002,5,10,4,70", "two numbers")]
    [InlineData("PK_QuestionsInfoNew", "12,,1,0,5,70,1001,8,9,4_9,1001,8,9,4_9,1001,8,9,4_9,", "names no bank")]
    [InlineData("OX_PackourQuestion", "406,4,6,10,1001_s2001,1_1,9_9,,,", "no source s2001")]
    [InlineData("OX_PackourQuestion", "406,4,6,10,1001_1002,1_1,9,,,", "each class")]
    [InlineData("OX_PackourQuestion", "406,4,6,10,1001,,,,,", "asks nothing")]
    [InlineData("OX_PackourQuestion", "407,4,7,10,1001,1,9,,,", "level 6 of grade 4")]
    [InlineData("OX_GradeSceneConfig", "5,1_9,3_4", "no kind of player 9")]
    public void AWrongRowIsRefusedWithItsFileAndLine(string table, string row, string reason)
    {
        var wrong = table.Contains('_') ? table : $"Packour{table}";
        var check = new TableCheck(name => File.ReadAllText(FileOf(name)) + (name == wrong ? row : ""));
        var mistake = Assert.Single(check.Mistakes);
        Assert.StartsWith($"tables/{wrong}.csv:{File.ReadLines(FileOf(wrong)).Count() + 1}: ", mistake);
        Assert.Contains(reason, mistake);

        static string FileOf(string name) => Path.Combine(AppTest.Home, "content", "tables", $"{name}.csv");
    }
}
