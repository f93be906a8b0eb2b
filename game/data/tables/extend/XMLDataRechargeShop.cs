using Engine;

namespace Game;

/// <summary>A purse of coins that the shop sells.</summary>
public sealed class XMLDataRechargeShop
{
    public static OrderedMap<int, XMLDataRechargeShop> m_dicData = new();

    private static readonly int[] m_IDs = [1, 2, 3, 4, 5];

    private static readonly string[] m_produceID =
    [
        "com.org.valdorme02.yinzi01", "com.org.valdorme02.yinzi02", "com.org.valdorme02.yinzi03",
        "com.org.valdorme02.yinzi04", "com.org.valdorme02.yinzi05",
    ];

    private static readonly int[] m_cashNum = [6, 30, 68, 128, 648];
    private static readonly int[] m_moneyNum = [66, 500, 1200, 2500, 14000];

    /// <summary>The product's name in the store.</summary>
    public string ProduceID { get; private init; } = "";

    /// <summary>The price in yuan.</summary>
    public int RmbNum { get; private init; }

    /// <summary>The coins that it holds.</summary>
    public int MoneyNum { get; private init; }

    public static void Initialize()
    {
        m_dicData = new();
        for (var i = 0; i < m_IDs.Length; i++)
            m_dicData[m_IDs[i]] = new() { ProduceID = m_produceID[i], RmbNum = m_cashNum[i], MoneyNum = m_moneyNum[i] };
    }

    public static XMLDataRechargeShop? GetShopData(int ID) => m_dicData[ID];
}
